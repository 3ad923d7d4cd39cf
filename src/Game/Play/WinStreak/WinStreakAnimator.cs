using System.Globalization;

namespace Custom;

/// <summary>Animation that brings the rewards of a winning streak: they appear on a cloud, fly to their tiles, and replace the pieces there.</summary>
internal sealed class WinStreakAnimator(CustomPlayGameView view, WinStreakBoosterInfo info)
{
    private const float FlightSeconds = 0.3f;
    private const int MaxMovesShown = 5;

    // Positions of the rewards on the cloud. There is a row for each length of the streak.
    private static readonly Vector2[][] Slots =
    [
        [new(-36, 48), new(0, -32)],
        [new(-36, 48), new(0, -32), new(67, 0), new(5, 25)],
        [new(-75, 50), new(0, 40), new(75, 50), new(-90, -20), new(0, -32), new(80, 0)],
    ];

    private readonly List<EntityView> _rewards = [];
    private Thing? _moves;

    /// <summary>Completes after the last reward has grown to full size. Canceled when the level is closed.</summary>
    /// <param name="moveLeftPosition">Position of the move counter, in world coordinates.</param>
    public async Task Animate(Vector2 moveLeftPosition)
    {
        var (world, levelClosed) = (view.World, view.Controller.CancellationToken);
        var cloud = new WinStreakEffect(world.Pictures, info.StreakCount);
        view.CameraOffset.Add(cloud.Thing);
        cloud.Thing.WorldPosition = new(view.BoardPosition.X, 0);
        try
        {
            LayOut(cloud.BoosterParent);
            EffectHandler.CreateEffect("WinStreakEffect", cloud.Thing);
            world.Sounds.Play("winstreak_appear");
            cloud.AnimateAppear();
            await world.Waits.Seconds(0.7f, levelClosed);

            StartFlight(moveLeftPosition);
            world.Sounds.Play("winstreak_move");
            await world.Waits.Seconds(0.1f, levelClosed);
            cloud.AnimateDisappear();
            await world.Waits.Seconds(0.2f, levelClosed);

            world.Sounds.Play("winstreak_arrive");
            await Task.WhenAll(Arrive(moveLeftPosition));
        }
        finally
        {
            _rewards.ForEach(reward => reward.DestroySelf());
            _moves?.Destroy();
            cloud.Thing.Destroy();
        }
    }

    private void LayOut(Thing cloud)
    {
        if (info.MoveCount > 0)
        {
            var picture = $"add_move_{Math.Min(info.MoveCount, MaxMovesShown).ToString(CultureInfo.InvariantCulture)}";
            _moves = new("AddMoveEffect", new Sprite(view.World.Pictures[picture]) { SortingLayer = "MissionEffect" })
            {
                Position = new(0, 32), Scale = new(80),
            };
            cloud.Add(_moves);
        }

        for (var i = 0; i < info.CreatedBoosterInfos.Count; i++)
        {
            var reward = ViewFactory.CreateEntityView(cloud, null, info.CreatedBoosterInfos[i].Entity, DrawMode.GAME);
            reward.ResetRenderers("MissionEffect", default);
            reward.Thing.Position = Slots[info.StreakCount - 1][i];
            _rewards.Add(reward);
        }
    }

    private void StartFlight(Vector2 moveLeftPosition)
    {
        if (_moves is not null)
        {
            _moves.MoveTo(view.CameraOffset, keepPlace: true);
            _moves.SlideToWorld(moveLeftPosition, FlightSeconds);
            _moves.ScaleTo(40, FlightSeconds);
        }

        for (var i = 0; i < _rewards.Count; i++)
        {
            _rewards[i].Thing.MoveTo(view.CameraOffset, keepPlace: true);
            _rewards[i].Thing.SlideTo(view.GetTilePosition(info.CreatedBoosterInfos[i].Tile), FlightSeconds);
        }
    }

    private List<Task> Arrive(Vector2 moveLeftPosition)
    {
        if (info.MoveCount > 0)
        {
            view.Controller.SetAllowedMove(view.Controller.GetAllowedMove() + info.MoveCount);
            EffectHandler.CreateEffect("WinStreakAppear", view.CameraOffset, view.CameraOffset.FromWorld(moveLeftPosition));
        }

        var growing = new List<Task>();
        foreach (var (tile, entity, previous) in info.CreatedBoosterInfos)
        {
            if (view.GetTileView(tile) is not { } tileView) continue;
            EffectHandler.CreateEffect("WinStreakAppear", tileView.Thing);
            if (previous is not null && tileView.GetEntityView(previous) is { } old) tileView.DestroyEntityView(old);
            growing.Add((tileView.GetEntityView(entity) ?? tileView.CreateEntityView(entity)).Enlarge());
        }

        return growing;
    }
}
