namespace Dovudaz;

/// <summary>Makes panels put a cover on each normal piece that is on them. Hits damage the cover first.</summary>
public class CheckCoverPanelStep() : PanelStep(EntityIndex.DURABLE_COVER, EntityIndex.MAKE_DURABLE_COVER_PANEL)
{
    protected override Task? Change(IPlayGameController controller, Tile tile)
    {
        if (!tile.HasEntity(EntityIndex.MAKE_DURABLE_COVER_PANEL) || tile.HasEntity(EntityIndex.DURABLE_COVER)) return null;
        if (tile.Piece is not IColor || !CanMakeCover(tile)) return null;
        if (controller.CreateEntity(EntityIndex.DURABLE_COVER) is not { } cover) return null;

        tile.SetEntity(cover);
        return controller.View?.OnMakeEntity(tile, cover, MakeEntityReason.MAKE_COVER) ?? Task.CompletedTask;
    }

    protected virtual bool CanMakeCover(Tile tile) => tile.HasEntity(EntityIndex.NORMAL_PIECE);
}
