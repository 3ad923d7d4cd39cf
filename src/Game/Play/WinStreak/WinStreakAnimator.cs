using System.Globalization;

namespace Custom;

/// <summary>
/// Brings the gifts of a winning streak: they come on a cloud, fly to their tiles, and take the places of the fruits there.
/// </summary>
internal sealed class WinStreakAnimator(CustomPlayGameView view, WinStreakBoosterInfo info)
{
    private const float FlightSeconds = 0.3f;
    private const int MostMovesShown = 5;

    // Where the gifts lie on the cloud, for each length of the streak.
    private static readonly Vector2[][] Slots =
    [
        [new(-36, 48), new(0, -32)],
        [new(-36, 48), new(0, -32), new(67, 0), new(5, 25)],
        [new(-75, 50), new(0, 40), new(75, 50), new(-90, -20), new(0, -32), new(80, 0)],
    ];

    private readonly List<EntityView> _gifts = [];
    private Thing? _moves;

    /// <summary>Ends when the last gift has grown to its size, or with the level.</summary>
    /// <param name="moveLeftPosition">Where the moves are counted, in the world.</param>
    public async Task Animate(Vector2 moveLeftPosition)
    {
        var (world, stop) = (view.World, view.Controller.CancellationToken);
        var cloud = new WinStreakEffect(world.Pictures, info.StreakCount);
        view.CameraOffset.Add(cloud.Thing);
        cloud.Thing.WorldPosition = new(view.Home.X, 0);
        try
        {
            LayOut(cloud.BoosterParent);
            EffectHandler.CreateEffect("WinStreakEffect", cloud.Thing);
            world.Sounds.Play("winstreak_appear");
            cloud.AnimateAppear();
            await world.Waits.Seconds(0.7f, stop);

            SendOff(moveLeftPosition);
            world.Sounds.Play("winstreak_move");
            await world.Waits.Seconds(0.1f, stop);
            cloud.AnimateDisappear();
            await world.Waits.Seconds(0.2f, stop);

            world.Sounds.Play("winstreak_arrive");
            await Task.WhenAll(Arrive(moveLeftPosition));
        }
        finally
        {
            _gifts.ForEach(gift => gift.DestroySelf());
            _moves?.Destroy();
            cloud.Thing.Destroy();
        }
    }

    private void LayOut(Thing cloud)
    {
        if (info.MoveCount > 0)
        {
            var picture = $"add_move_{Math.Min(info.MoveCount, MostMovesShown).ToString(CultureInfo.InvariantCulture)}";
            _moves = new("AddMoveEffect", new Sprite(view.World.Pictures[picture]) { SortingLayer = "MissionEffect" })
            {
                Position = new(0, 32), Scale = new(80),
            };
            cloud.Add(_moves);
        }

        for (var i = 0; i < info.CreatedBoosterInfos.Count; i++)
        {
            var gift = ViewFactory.CreateEntityView(cloud, null, info.CreatedBoosterInfos[i].Entity, DrawMode.GAME);
            gift.ResetRenderers("MissionEffect", default);
            gift.Thing.Position = Slots[info.StreakCount - 1][i];
            _gifts.Add(gift);
        }
    }

    private void SendOff(Vector2 moveLeftPosition)
    {
        if (_moves is not null)
        {
            _moves.MoveTo(view.CameraOffset, keepPlace: true);
            _moves.SlideToWorld(moveLeftPosition, FlightSeconds);
            _moves.ScaleTo(40, FlightSeconds);
        }

        for (var i = 0; i < _gifts.Count; i++)
        {
            _gifts[i].Thing.MoveTo(view.CameraOffset, keepPlace: true);
            _gifts[i].Thing.SlideTo(view.GetTilePosition(info.CreatedBoosterInfos[i].Tile), FlightSeconds);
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
