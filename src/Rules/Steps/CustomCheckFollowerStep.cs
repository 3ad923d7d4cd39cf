namespace Custom;

/// <summary>Followers push through whatever can be destroyed on their road, and fruits grow behind them.</summary>
public sealed class CustomCheckFollowerStep : CheckFollowerStep
{
    public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        foreach (var tile in controller.Tiles) StopOutside(controller, tile);
        return base.Activate(controller, timePaused);
    }

    protected override Task<bool> CheckFollowerTile(IPlayGameController controller, Tile tile) =>
        StopOutside(controller, tile) ? Task.FromResult(false) : base.CheckFollowerTile(controller, tile);

    /// <summary>It stays where the next tile takes no hit: that one is busy, or there is a creator.</summary>
    protected override bool CanMoveToNextTile(Tile nextTile) => !nextTile.HasRect() && nextTile.CanHit(null, HitType.NONE);

    protected override async Task MoveNextTile(IPlayGameController controller, Tile tile, FollowerPiece follower, Tile nextTile)
    {
        follower.HitCount--;
        if (RemoveRoad(tile)) ChangeRoad(controller, nextTile);

        follower.CanMoveTemporary = true;
        var leaving = tile.DetachCanMoveEntities();
        nextTile.HitInfinite(controller, HitType.NONE, hitAbility: null, hasSpread: false);
        var givingWay = controller.MoveEntities(nextTile, leaving);
        follower.CanMoveTemporary = false;
        tile.AddOrUpdateEntities(givingWay);
        tile.Checked = nextTile.Checked = true;

        await Task.WhenAll(
            controller.OnMoveEntitiesAsync(tile, nextTile, leaving), controller.OnMoveEntitiesAsync(nextTile, tile, givingWay));
        if (!tile.HasLayer(Layer.PIECE)) tile.Create(controller, controller.Initializer.EntityTemplates[EntityIndex.NORMAL_PIECE]);
        if (!ArriveGoal(nextTile, follower) && follower.HitCount > 0) await CheckFollowerTile(controller, nextTile);
    }

    /// <summary>Steps collected outside the section in play are lost.</summary>
    private static bool StopOutside(IPlayGameController controller, Tile tile)
    {
        if (controller.IsInsideCurrentCamera(tile)) return false;

        if (tile.GetEntity<FollowerPiece>() is { } follower) follower.HitCount = 0;
        return true;
    }
}
