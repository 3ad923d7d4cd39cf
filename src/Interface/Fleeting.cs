namespace Custom;

/// <summary>Lets a few words pop up, be read and go by themselves, with the thing that it is on.</summary>
internal sealed class Fleeting : Trait
{
    private const float FadeSeconds = 0.2f;
    private const float ReadSeconds = 3;

    private readonly Opacity _opacity = new(0);
    private readonly Thing _box;

    /// <param name="box">All that is seen.</param>
    public Fleeting(Thing box)
    {
        _box = box;
        box.Add(_opacity);
    }

    protected override void OnCreated() => new Sequence()
        .Add(_box.PunchScale(new(0.1f), FadeSeconds, swings: 1))
        .Beside(_opacity.FadeTo(1, FadeSeconds))
        .Pause(ReadSeconds)
        .Add(_opacity.FadeTo(0, FadeSeconds))
        .Then(Thing.Destroy);
}
