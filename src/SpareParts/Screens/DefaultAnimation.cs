namespace VelModule.Lynxwood;

/// <summary>The popup grows, a little too far, and settles. It leaves at once.</summary>
/// <param name="root">What grows.</param>
/// <param name="curtain">What darkens the screen behind it.</param>
public sealed class DefaultAnimation(Thing root, Image? curtain = null) : Trait, IPopupAnimation
{
    public float InCurtainAlpha { get; init; } = Curtain.DefaultAlpha;

    public float InCurtainDuration { get; init; } = 0.12f;

    public float InDuration { get; init; } = 0.25f;

    public Task AnimationIn()
    {
        Curtain.FadeIn(curtain, InCurtainAlpha, InCurtainDuration);
        root.Scale = new(0);
        return new Sequence()
            .Add(root.ScaleTo(1.02f, 0.48f * InDuration))
            .Add(root.ScaleTo(0.995f, 0.32f * InDuration))
            .Add(root.ScaleTo(1, 0.2f * InDuration))
            .Ended;
    }

    public Task AnimationOut()
    {
        Curtain.FadeOut(curtain, 0);
        return Task.CompletedTask;
    }
}
