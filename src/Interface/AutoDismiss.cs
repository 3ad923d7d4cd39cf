namespace Custom;

/// <summary>Shows a short message for some seconds, fades it out, and destroys its <see cref="Thing"/>.</summary>
internal sealed class AutoDismiss : Trait
{
    private const float FadeSeconds = 0.2f;

    private readonly Opacity _opacity = new(0);
    private readonly Thing _box;
    private readonly float _seconds;

    public AutoDismiss(Thing box, float seconds = 3)
    {
        (_box, _seconds) = (box, seconds);
        box.Add(_opacity);
    }

    protected override void OnCreated() => new Sequence()
        .Add(_box.PunchScale(new(0.1f), FadeSeconds, swings: 1))
        .Join(_opacity.FadeTo(1, FadeSeconds))
        .Pause(_seconds)
        .Add(_opacity.FadeTo(0, FadeSeconds))
        .Then(Thing.Destroy);
}
