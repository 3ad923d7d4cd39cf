using System.Numerics;

namespace VelModule.Lynxwood;

/// <summary>Slides the popup in from one side of the screen, and out to another.</summary>
/// <param name="root">Thing to slide. It comes to rest in the center of the screen.</param>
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

    /// <summary>Child of the sliding thing that enters separately: from above, over a distance of its own height.</summary>
    public Thing? TopSlideRoot { get; set; }

    /// <summary>Child of the sliding thing that enters separately: from below, over a distance of its own height.</summary>
    public Thing? BottomSlideRoot { get; set; }

    public Task AnimationIn()
    {
        Curtain.FadeIn(curtain, InCurtainAlpha, InCurtainDuration);
        var from = PositionOutside(InDirection);
        foreach (var (part, outside) in PartsWithOffset(from))
        {
            var boxOffset = part.Box!.Offset; // unlike the position, the box's offset stays correct if the window is resized during the animation
            part.SlideTo(part.Position, InDuration).From(part.Position + outside).With(InEaseType).Then(() => part.Box.Offset = boxOffset);
        }
        return root.SlideTo(Vector2.Zero, InDuration).From(from).With(InEaseType).Ended;
    }

    public async Task AnimationOut()
    {
        Curtain.FadeOut(curtain, OutDuration);
        root.Position = Vector2.Zero;
        var to = PositionOutside(OutDirection);
        foreach (var (part, outside) in PartsWithOffset(to))
        {
            var boxOffset = part.Box!.Offset;
            _ = part.SlideBy(outside, OutDuration).With(OutEaseType).Then(() => part.Box.Offset = boxOffset);
        }
        await root.SlideTo(to, OutDuration).With(OutEaseType);
        root.Position = Vector2.Zero;
    }

    /// <summary>Returns the children that slide separately, and how far outside they start. The offset cancels the movement of their parent.</summary>
    private IEnumerable<(Thing Part, Vector2 Outside)> PartsWithOffset(Vector2 rootOffset)
    {
        if (TopSlideRoot is { Box: { } top }) yield return (TopSlideRoot, new Vector2(0, top.Size.Y) - rootOffset);
        if (BottomSlideRoot is { Box: { } bottom }) yield return (BottomSlideRoot, new Vector2(0, -bottom.Size.Y) - rootOffset);
    }

    private static Vector2 PositionOutside(DIRECTION side) => side switch
    {
        DIRECTION.LEFT => new(-Canvas.Width, 0),
        DIRECTION.RIGHT => new(Canvas.Width, 0),
        DIRECTION.UP => new(0, Canvas.Height),
        DIRECTION.DOWN => new(0, -Canvas.Height),
        _ => PositionOutside((DIRECTION)Random.Shared.Next((int)DIRECTION.LEFT, (int)DIRECTION.DOWN + 1)),
    };
}
