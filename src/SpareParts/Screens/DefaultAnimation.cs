namespace VelModule.Lynxwood;

/// <summary>Makes a popup grow slightly too large and then settle. Closes it without animation.</summary>
/// <param name="root">Thing that grows.</param>
/// <param name="curtain">Darkens the screen behind the popup.</param>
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
