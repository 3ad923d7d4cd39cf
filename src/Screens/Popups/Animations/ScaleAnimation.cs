namespace VelModule.Lynxwood;

/// <summary>Scales the popup up when it opens and down when it closes, optionally with a fade.</summary>
public sealed class ScaleAnimation(Thing root, Image? curtain = null) : Trait, IPopupAnimation
{
    private readonly Opacity _opacity = new();

    public float InCurtainAlpha { get; init; } = Curtain.DefaultAlpha;

    public float InCurtainDuration { get; init; } = 0.125f;

    public float InStartScale { get; init; }

    public float InDuration { get; init; } = 0.25f;

    public Ease InEaseType { get; init; } = Ease.OutBack;

    public bool InFadeRoot { get; init; }

    public float OutEndScale { get; init; }

    public float OutDuration { get; init; }

    public Ease OutEaseType { get; init; } = Ease.Linear;

    public bool OutFadeRoot { get; init; }

    protected override void OnCreated() => root.Add(_opacity);

    public Task AnimationIn()
    {
        Curtain.FadeIn(curtain, InCurtainAlpha, InCurtainDuration);
        _opacity.Value = 1;
        if (InFadeRoot) _opacity.FadeTo(1, InDuration).From(0);
        return root.ScaleTo(1, InDuration).From(new(InStartScale)).With(InEaseType).Ended;
    }

    public Task AnimationOut()
    {
        Curtain.FadeOut(curtain, OutDuration);
        if (OutFadeRoot) _opacity.FadeTo(0, OutDuration);
        return root.ScaleTo(OutEndScale, OutDuration).With(OutEaseType).Ended;
    }
}
