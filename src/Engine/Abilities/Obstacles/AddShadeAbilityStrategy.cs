namespace Dovudaz;

/// <summary>Decides where shades go.</summary>
public class AddShadeAbilityStrategy
{
    /// <summary>Creators, belts, roads, panels and the like keep a shade away, and so does a piece that nothing destroys.</summary>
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
