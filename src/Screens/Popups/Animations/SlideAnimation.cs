using System.Numerics;

namespace VelModule.Lynxwood;

/// <summary>Slides the popup in from one side of the screen, and out to another.</summary>
/// <param name="root">The part to slide. Its final position is the center.</param>
public sealed class SlideAnimation(Thing root, Image? curtain = null) : Trait, IPopupAnimation
{
    public enum DIRECTION { RANDOM, LEFT, RIGHT, UP, DOWN }

    public float InCurtainAlpha { get; init; } = Curtain.DefaultAlpha;

    public float InCurtainDuration { get; init; } = 0.125f;

    public DIRECTION InDirection { get; init; }

    public float InDuration { get; init; } = 0.5f;

    public Ease InEaseType { get; init; } = Ease.OutBack;

    public DIRECTION OutDirection { get; init; }

    public float OutDuration { get; init; } = 0.5f;

    public Ease OutEaseType { get; init; } = Ease.InBack;

    /// <summary>Part of the root that also slides in from above, by its own height.</summary>
    public Thing? TopSlideRoot { get; set; }

    /// <summary>Part of the root that also slides in from below, by its own height.</summary>
    public Thing? BottomSlideRoot { get; set; }

    public Task AnimationIn()
    {
        Curtain.FadeIn(curtain, InCurtainAlpha, InCurtainDuration);
        var from = PlaceAt(InDirection);
        foreach (var (side, away) in Sides(from))
        {
            var rest = side.Box!.Offset; // unlike the position, stays correct when the window is resized meanwhile
            side.SlideTo(side.Position, InDuration).From(side.Position + away).With(InEaseType).Then(() => side.Box.Offset = rest);
        }
        return root.SlideTo(Vector2.Zero, InDuration).From(from).With(InEaseType).Ended;
    }

    public async Task AnimationOut()
    {
        Curtain.FadeOut(curtain, OutDuration);
        root.Position = Vector2.Zero;
        var to = PlaceAt(OutDirection);
        foreach (var (side, away) in Sides(to))
        {
            var rest = side.Box!.Offset;
            _ = side.SlideBy(away, OutDuration).With(OutEaseType).Then(() => side.Box.Offset = rest);
        }
        await root.SlideTo(to, OutDuration).With(OutEaseType);
        root.Position = Vector2.Zero;
    }

    /// <summary>The top and bottom parts with their way out of the screen, relative to the moving root.</summary>
    private IEnumerable<(Thing Side, Vector2 Away)> Sides(Vector2 rootAway)
    {
        if (TopSlideRoot is { Box: { } top }) yield return (TopSlideRoot, new Vector2(0, top.Size.Y) - rootAway);
        if (BottomSlideRoot is { Box: { } bottom }) yield return (BottomSlideRoot, new Vector2(0, -bottom.Size.Y) - rootAway);
    }

    private static Vector2 PlaceAt(DIRECTION side) => side switch
    {
        DIRECTION.LEFT => new(-Canvas.Width, 0),
        DIRECTION.RIGHT => new(Canvas.Width, 0),
        DIRECTION.UP => new(0, Canvas.Height),
        DIRECTION.DOWN => new(0, -Canvas.Height),
        _ => PlaceAt((DIRECTION)Random.Shared.Next((int)DIRECTION.LEFT, (int)DIRECTION.DOWN + 1)),
    };
}
