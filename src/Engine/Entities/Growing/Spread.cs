namespace Dovudaz;

/// <summary>The cover that hits carry on from tile to tile. Once laid it stays.</summary>
public class Spread() : EntityWithParameter<ZeroParameter>(EntityIndex.SPREAD, Layer.SPREAD, new(), Nature.CannotDestroy)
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
