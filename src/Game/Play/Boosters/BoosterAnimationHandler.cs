namespace Custom;

/// <summary>Animates a booster as a tool that appears, hits the board and disappears.</summary>
public static class BoosterAnimationHandler
{
    private const float AppearSeconds = 0.16f;
    private const float RaiseAngle = -60; // hammer before the strike
    private const float StrikeSeconds = 0.12f;
    private const float WaveAngle = 25; // wand, to each side
    private const float WaveSeconds = 0.14f;
    private const float RollSeconds = 0.24f; // to the tile, and the same from there to the end
    private const float SwapSeconds = 0.3f;

    /// <summary>Completes when the tool hits. Returns false if the level was left before.</summary>
    public static async Task<bool> HandleBoosterAnimation(CustomPlayGameView view, PlayBoosterInfo booster, Tile[] tiles)
    {
        var picture = view.World.Pictures[booster.Tool];
        var opacity = new Opacity();
        var tool = new Thing(booster.Name, new SortGroup { SortingLayer = "GameFront" }, opacity)
        {
            new Thing("Picture", new Sprite(picture.WithPivot(picture.MarkedPoints[0]))) { Scale = new(Picture.PerWorldUnit) },
        };
        view.CameraOffset.Add(tool);
        view.Controller.CancellationToken.Register(tool.Destroy);

        var target = view.GetTilePosition(tiles[0]);
        var (before, after) = booster.Ability switch
        {
            SwitchAbility => Swap(tool, (target + view.GetTilePosition(tiles[1])) / 2),
            RemoveLineAbility line => Roll(tool, target, GetRollDistance(line, view)),
            CustomHitSameColorAbility => Wave(tool, target + picture.MarkedPoints[0] - picture.MarkedPoints[1]),
            _ => Strike(tool, target + picture.MarkedPoints[0] - picture.MarkedPoints[1]),
        };
        await before;
        if (tool.IsDestroyed) return false;
        view.World.Sounds.Play(booster.Sound);
        if (booster.SecondSound is var (echo, delay)) _ = new Sequence().Pause(delay).Call(() => view.World.Sounds.Play(echo));
        if (booster.Effect is { } effect) EffectHandler.CreateEffect(effect, view.CameraOffset, target);
        if (!booster.IsSwitch) view.ShakeBoard();
        _ = after().Add(opacity.FadeTo(0, 0.15f)).Then(tool.Destroy);
        return true;
    }

    private static (Sequence Before, Func<Sequence> After) Strike(Thing tool, Vector2 place)
    {
        tool.Position = place;
        return (
            Appear(tool).Join(tool.TurnTo(RaiseAngle, AppearSeconds)).Add(tool.TurnTo(0, StrikeSeconds).With(Ease.InCubic)),
            () => new Sequence().Add(tool.TurnTo(RaiseAngle / 4, 0.1f)));
    }

    private static (Sequence Before, Func<Sequence> After) Wave(Thing tool, Vector2 place)
    {
        tool.Position = place;
        return (
            Appear(tool).Add(tool.TurnTo(-WaveAngle, WaveSeconds).With(Ease.InOutSine)).Add(tool.TurnTo(WaveAngle, WaveSeconds).With(Ease.InOutSine))
                .Add(tool.TurnTo(0, StrikeSeconds)),
            () => new Sequence().Add(tool.ScaleTo(1.2f, 0.1f)));
    }

    private static (Sequence Before, Func<Sequence> After) Roll(Thing tool, Vector2 target, Vector2 distance)
    {
        (tool.Position, tool.Angle) = (target - distance, distance.X == 0 ? 90 : 0);
        return (
            Appear(tool).Add(tool.SlideTo(target, RollSeconds).With(Ease.InQuad)),
            () => new Sequence().Add(tool.SlideTo(target + distance, RollSeconds).With(Ease.OutQuad)));
    }

    private static (Sequence Before, Func<Sequence> After) Swap(Thing tool, Vector2 middle)
    {
        tool.Position = middle;
        return (Appear(tool), () => new Sequence().Add(tool.TurnBy(180, SwapSeconds)));
    }

    private static Sequence Appear(Thing tool) => new Sequence().Add(tool.ScaleTo(1, AppearSeconds).From(new(0.3f)).With(Ease.OutBack));

    /// <summary>Two and a half tiles to the right along a row, or down a column.</summary>
    private static Vector2 GetRollDistance(RemoveLineAbility line, CustomPlayGameView view) =>
        (line.LineDirection == LineDirection.HORIZONTAL ? Vector2.UnitX : -Vector2.UnitY) * view.TileSize * 2.5f;
}
