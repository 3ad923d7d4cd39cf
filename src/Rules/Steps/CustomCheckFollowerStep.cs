namespace Custom;

/// <summary>Followers break through everything destructible on their road, and leave new fruits behind.</summary>
public sealed class CustomCheckFollowerStep : CheckFollowerStep
{
    public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        foreach (var tile in controller.Tiles) StopOutside(controller, tile);
        return base.Activate(controller, timePaused);
    }

    protected override Task<bool> CheckFollowerTile(IPlayGameController controller, Tile tile) =>
        StopOutside(controller, tile) ? Task.FromResult(false) : base.CheckFollowerTile(controller, tile);

    /// <summary>Returns false for large objects, which followers only hit, and for tiles that can't be hit, such as busy ones.</summary>
    protected override bool CanMoveToNextTile(Tile nextTile) => nextTile.Piece is not IRect && nextTile.CanHit(null, HitType.NONE);

    protected override bool CanLeave(Tile tile, FollowerPiece follower, Tile nextTile) => true;

    protected override async Task MoveNextTile(IPlayGameController controller, Tile tile, FollowerPiece follower, Tile nextTile)
    {
        follower.HitCount--;
        tile.Lock(); // locked, because a special piece that explodes on the next tile would also hit the follower and give it another step
        var hit = nextTile.HitAsyncWithValidator(controller, HitType.NONE, hitAbility: null, hasSpread: false, new InfiniteHitValidator())
            .LogErrors();
        if (nextTile.HasLayer(follower.Layer)) await hit;
        tile.Unlock();

        var obstacle = nextTile.GetEntity(follower.Layer);
        if (obstacle?.CanMove() == false) return;

        controller.View?.OnMoveFollower(tile, nextTile);
        if (RemoveRoad(tile)) ChangeRoad(controller, nextTile);
        await Task.WhenAll(Move(controller, follower, tile, nextTile), Move(controller, obstacle, nextTile, tile));
        if (!tile.HasLayer(Layer.PIECE)) tile.Create(controller, controller.Initializer.EntityTemplates[EntityIndex.NORMAL_PIECE]);
        if (!ArriveGoal(nextTile, follower) && follower.HitCount > 0) await CheckFollowerTile(controller, nextTile);
    }

    private static Task Move(IPlayGameController controller, Entity? entity, Tile from, Tile to)
    {
        if (entity is null) return Task.CompletedTask;

        from.RemoveEntity(entity);
        to.AddOrUpdateEntity(entity);
        from.Checked = to.Checked = true;
        return controller.OnMoveEntitiesAsync(from, to, [entity]);
    }

    /// <summary>Stops followers outside the current section of the level. Their remaining steps are lost.</summary>
    private static bool StopOutside(IPlayGameController controller, Tile tile)
    {
        if (controller.IsInsideCurrentCamera(tile)) return false;

        if (tile.GetEntity<FollowerPiece>() is { } follower) follower.HitCount = 0;
        return true;
    }
}
