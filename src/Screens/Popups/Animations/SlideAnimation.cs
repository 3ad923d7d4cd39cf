using System.Numerics;

namespace VelModule.Lynxwood;

/// <summary>The popup slides in from one side of the screen and out to another.</summary>
/// <param name="root">What slides; at rest it stands in the middle.</param>
/// <param name="curtain">What darkens the screen behind it.</param>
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

    public Task AnimationIn()
    {
        Curtain.FadeIn(curtain, InCurtainAlpha, InCurtainDuration);
        return root.SlideTo(Vector2.Zero, InDuration).From(PlaceAt(InDirection)).With(InEaseType).Ended;
    }

    public async Task AnimationOut()
    {
        Curtain.FadeOut(curtain, OutDuration);
        root.Position = Vector2.Zero;
        await root.SlideTo(PlaceAt(OutDirection), OutDuration).With(OutEaseType);
        root.Position = Vector2.Zero;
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
