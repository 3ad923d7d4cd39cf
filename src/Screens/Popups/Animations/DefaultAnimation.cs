namespace VelModule.Lynxwood;

/// <summary>The popup grows, a little too far, and settles. It leaves at once.</summary>
/// <param name="root">What grows.</param>
/// <param name="curtain">What darkens the screen behind it.</param>
public sealed class DefaultAnimation(Thing root, Image? curtain = null) : Trait, IPopupAnimation
{
    private const float CurtainSeconds = 0.12f;
    private const float Seconds = 0.25f;

    public float InCurtainAlpha { get; init; } = Curtain.DefaultAlpha;

    public Task AnimationIn()
    {
        Curtain.FadeIn(curtain, InCurtainAlpha, CurtainSeconds);
        root.Scale = new(0);
        return new Sequence()
            .Add(root.ScaleTo(1.02f, 0.48f * Seconds))
            .Add(root.ScaleTo(0.995f, 0.32f * Seconds))
            .Add(root.ScaleTo(1, 0.2f * Seconds))
            .Ended;
    }

    public Task AnimationOut()
    {
        Curtain.FadeOut(curtain, 0);
        return Task.CompletedTask;
    }
}
