namespace Custom;

/// <summary>Lets a few words pop up, be read and go by themselves, with the thing that it is on.</summary>
internal sealed class Fleeting : Trait
{
    private const float FadeSeconds = 0.2f;

    private readonly Opacity _opacity = new(0);
    private readonly Thing _box;
    private readonly float _seconds;

    /// <param name="box">All that is seen.</param>
    /// <param name="seconds">For which it can be read.</param>
    public Fleeting(Thing box, float seconds = 3)
    {
        (_box, _seconds) = (box, seconds);
        box.Add(_opacity);
    }

    protected override void OnCreated() => new Sequence()
        .Add(_box.PunchScale(new(0.1f), FadeSeconds, swings: 1))
        .Beside(_opacity.FadeTo(1, FadeSeconds))
        .Pause(_seconds)
        .Add(_opacity.FadeTo(0, FadeSeconds))
        .Then(Thing.Destroy);
}
