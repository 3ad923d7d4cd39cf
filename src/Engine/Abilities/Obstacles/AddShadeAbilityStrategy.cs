namespace Dovudaz;

public class AddShadeAbilityStrategy
{
    /// <summary>Whether a tile can get a shade. False if it has a creator, conveyor, road, panel or similar entity, or an indestructible piece.</summary>
    public virtual bool CanAffectTile(IPlayGameController controller, Tile tile)
    {
        if (!tile.Visible || !controller.IsInsideCurrentCamera(tile)) return false;
        foreach (var entity in tile.Entities)
        {
            var allows = entity.Layer <= Layer.PANEL
                ? entity.Layer == Layer.PUZZLE || entity.Index == EntityIndex.NORMAL_SHADE
                : entity.Layer != Layer.PIECE || entity.CanDestroy();
            if (!allows) return false;
        }

        return true;
    }
}
