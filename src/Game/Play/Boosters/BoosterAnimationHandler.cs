namespace Custom;

/// <summary>Shows how a booster appears, hits the board and disappears.</summary>
public static class BoosterAnimationHandler
{
    private const float AppearSeconds = 0.16f;
    private const float RaiseAngle = -60; // degrees by which the hammer is raised before the strike
    private const float StrikeSeconds = 0.12f;
    private const float WaveAngle = 25; // degrees by which the wand swings to each side
    private const float WaveSeconds = 0.14f;
    private const float RollSeconds = 0.24f; // time to roll to the tile, and again from there to the end
    private const float SwapSeconds = 0.3f;

    /// <summary>Completes when the booster hits. Returns false if the level was left before that.</summary>
    public static async Task<bool> HandleBoosterAnimation(CustomPlayGameView view, PlayBoosterInfo booster, Tile[] tiles)
    {
        var picture = view.World.Pictures[booster.AnimationPicture];
        var opacity = new Opacity();
        var thing = new Thing(booster.Name, new SortGroup { SortingLayer = "GameFront" }, opacity)
        {
            new Thing("Picture", new Sprite(picture.WithPivot(picture.MarkedPoints[0]))) { Scale = new(Picture.PerWorldUnit) },
        };
        view.CameraOffset.Add(thing);
        view.Controller.CancellationToken.Register(thing.Destroy);

        var target = view.GetTilePosition(tiles[0]);
        var (before, after) = booster.Ability switch
        {
            SwitchAbility => Swap(thing, (target + view.GetTilePosition(tiles[1])) / 2),
            RemoveLineAbility line => Roll(thing, target, GetRollDistance(line, view)),
            CustomHitSameColorAbility => Wave(thing, target + picture.MarkedPoints[0] - picture.MarkedPoints[1]),
            _ => Strike(thing, target + picture.MarkedPoints[0] - picture.MarkedPoints[1]),
        };
        await before;
        if (thing.IsDestroyed) return false;
        view.World.Sounds.Play(booster.Sound);
        if (booster.SecondSound is var (echo, delay)) _ = new Sequence().Pause(delay).Call(() => view.World.Sounds.Play(echo));
        if (booster.Effect is { } effect) EffectHandler.CreateEffect(effect, view.CameraOffset, target);
        if (!booster.IsSwitch) view.ShakeBoard();
        _ = after().Add(opacity.FadeTo(0, 0.15f)).Then(thing.Destroy);
        return true;
    }

    private static (Sequence Before, Func<Sequence> After) Strike(Thing thing, Vector2 place)
    {
        thing.Position = place;
        return (
            Appear(thing).Join(thing.TurnTo(RaiseAngle, AppearSeconds)).Add(thing.TurnTo(0, StrikeSeconds).With(Ease.InCubic)),
            () => new Sequence().Add(thing.TurnTo(RaiseAngle / 4, 0.1f)));
    }

    private static (Sequence Before, Func<Sequence> After) Wave(Thing thing, Vector2 place)
    {
        thing.Position = place;
        return (
            Appear(thing).Add(thing.TurnTo(-WaveAngle, WaveSeconds).With(Ease.InOutSine)).Add(thing.TurnTo(WaveAngle, WaveSeconds).With(Ease.InOutSine))
                .Add(thing.TurnTo(0, StrikeSeconds)),
            () => new Sequence().Add(thing.ScaleTo(1.2f, 0.1f)));
    }

    private static (Sequence Before, Func<Sequence> After) Roll(Thing thing, Vector2 target, Vector2 distance)
    {
        (thing.Position, thing.Angle) = (target - distance, distance.X == 0 ? 90 : 0);
        return (
            Appear(thing).Add(thing.SlideTo(target, RollSeconds).With(Ease.InQuad)),
            () => new Sequence().Add(thing.SlideTo(target + distance, RollSeconds).With(Ease.OutQuad)));
    }

    private static (Sequence Before, Func<Sequence> After) Swap(Thing thing, Vector2 middle)
    {
        thing.Position = middle;
        return (Appear(thing), () => new Sequence().Add(thing.TurnBy(180, SwapSeconds)));
    }

    private static Sequence Appear(Thing thing) => new Sequence().Add(thing.ScaleTo(1, AppearSeconds).From(new(0.3f)).With(Ease.OutBack));

    /// <summary>Returns how far the booster rolls before the tile, and again after it: two and a half tiles to the right or down.</summary>
    private static Vector2 GetRollDistance(RemoveLineAbility line, CustomPlayGameView view) =>
        (line.LineDirection == LineDirection.HORIZONTAL ? Vector2.UnitX : -Vector2.UnitY) * view.TileSize * 2.5f;
}
