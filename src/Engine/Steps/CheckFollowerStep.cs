namespace Dovudaz;

/// <summary>Moves followers along their road. Each step that a follower has collected moves it one tile or hits the obstacle in its way.</summary>
public class CheckFollowerStep() : AfterMatchStep(EntityIndex.FOLLOWER_BLOCKER_PIECE, EntityIndex.FOLLOWER_RECEIVER_PIECE)
{
    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        var walks = new PendingTasks();
        foreach (var tile in controller.PlayingTiles.FindAll(HasFollower)) walks.Add(CheckFollowerTile(controller, tile));
        if (walks.All.IsCompletedSuccessfully) return StepResult.FINISHED;

        await walks.All;
        return StepResult.NEED_REFRESH;
    }

    protected virtual bool HasFollower(Tile tile) => IsValidForStep(tile);

    /// <summary>Returns true if the follower has moved or hit something.</summary>
    protected virtual async Task<bool> CheckFollowerTile(IPlayGameController controller, Tile tile)
    {
        if (tile.PreventMove() || tile.GetEntity<FollowerPiece>() is not { HitCount: > 0 } follower) return false;
        if (GetPath(tile) is not { } path || controller.GetTile(tile, path.Output) is not { } nextTile) return false;

        if (CanMoveToNextTile(nextTile) && CanLeave(tile, follower, nextTile)) await MoveNextTile(controller, tile, follower, nextTile);
        else await HitNextTile(controller, tile, follower, nextTile);
        return true;
    }

    protected virtual bool CanMoveToNextTile(Tile nextTile) =>
        nextTile.HasEntity(EntityIndex.FOLLOWER_GOAL) || nextTile.CanPlacePiece() || nextTile.CanMove();

    /// <summary>True if the contents of the two tiles can be swapped.</summary>
    protected virtual bool CanLeave(Tile tile, FollowerPiece follower, Tile nextTile)
    {
        follower.CanMoveTemporary = true;
        var canLeave = InteractionHelper.CanExchange(tile, nextTile);
        follower.CanMoveTemporary = false;
        return canLeave;
    }

    protected virtual async Task MoveNextTile(IPlayGameController controller, Tile tile, FollowerPiece follower, Tile nextTile)
    {
        follower.HitCount--;
        controller.View?.OnMoveFollower(tile, nextTile);
        if (RemoveRoad(tile)) ChangeRoad(controller, nextTile);

        follower.CanMoveTemporary = true;
        var swap = InteractionHelper.SwapAsync(controller, tile, nextTile, SwapReason.FOLLOWER);
        follower.CanMoveTemporary = false; // can be reset now: the follower is already on the next tile, and only the animation still runs
        await swap;

        if (!ArriveGoal(nextTile, follower) && follower.HitCount > 0) await CheckFollowerTile(controller, nextTile);
    }

    /// <summary>Removes the tile's road if it is a removable one. Uses <see cref="Tile.DestroyEntityForce"/>, because CanDestroy is false for roads.</summary>
    protected static bool RemoveRoad(Tile tile) =>
        tile.GetEntity(Layer.ROAD)?.Index == EntityIndex.REMOVABLE_ROAD && tile.DestroyEntityForce(Layer.ROAD);

    /// <summary>Makes this tile the new beginning of the remaining road.</summary>
    protected static void ChangeRoad(IPlayGameController controller, Tile nextTile)
    {
        if (GetPath(nextTile) is not { } path || path.Type == PathType.END) return;

        path.Type = PathType.BEGIN;
        controller.OnChangeEntity(nextTile, nextTile.GetEntity(Layer.ROAD)!);
    }

    /// <summary>If the follower has reached its goal, removes both from the board.</summary>
    protected static bool ArriveGoal(Tile tile, FollowerPiece follower)
    {
        if (tile.GetEntity(EntityIndex.FOLLOWER_GOAL) is not { } goal) return false;

        tile.DestroyEntity(follower);
        RemoveRoad(tile);
        tile.DestroyEntity(goal);
        return true;
    }

    private async Task HitNextTile(IPlayGameController controller, Tile tile, FollowerPiece follower, Tile nextTile)
    {
        follower.HitCount--;
        await nextTile.HitAsync(controller, HitType.ARRIVED, hitAbility: null, hasSpread: false);
        if (follower.HitCount < 1) return;

        await controller.Clock.Wait(0); // an entity accepts only one hit per frame, so the next one has to wait
        await CheckFollowerTile(controller, tile);
    }

    private static AbstractPathParameter? GetPath(Tile tile) => tile.GetEntity(Layer.ROAD)?.GetParameter() as AbstractPathParameter;
}
