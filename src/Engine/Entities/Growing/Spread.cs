namespace Dovudaz;

/// <summary>A floor cover that hits spread from tile to tile. It can't be removed.</summary>
public class Spread() : EntityWithParameter<ZeroParameter>(EntityIndex.SPREAD, Layer.SPREAD, new(), EntityRules.CannotDestroy)
{
    public override bool CanCreateOnTile(Tile tile)
    {
        if (!tile.Visible || tile.HasCreator() || !base.CanCreateOnTile(tile)) return false;
        foreach (var entity in tile.Entities)
        {
            if (entity.PreventSpread() && !entity.CanDestroy()) return false;
        }

        return true;
    }
}
