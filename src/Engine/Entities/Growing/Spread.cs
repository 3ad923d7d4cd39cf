namespace Dovudaz;

/// <summary>A floor cover, such as a picnic cloth. Matches and abilities can extend it to the other tiles that they hit. It can't be removed.</summary>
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
