namespace Custom;

/// <summary>A short message that comes over everything and goes by itself. Several may be seen at once.</summary>
public sealed class MessageBoxAnim : Part
{
    private const float FadeSeconds = 0.2f;
    private const float ReadSeconds = 3;
    private const float LetterSize = 36;

    private readonly Opacity _opacity = new(0);
    private readonly Thing _box;

    private MessageBoxAnim(string message) : base("Message", new Canvas { SortingLayer = "Front", Order = 15_000 })
    {
        var words = new Label(message, LetterSize, GameText.OnCream);
        _box = new("Box", new Box(words.Extent.X + 100, 92), new Image("toast") { TakesTouches = false }, _opacity) { new Thing("Text", Box.Fill(), words) };
        Add(_box);
    }

    public static void Show(string message) => World.Current.Scenes.Lasting.Root.Add(new MessageBoxAnim(message));

    protected override void OnCreated() => new Sequence()
        .Add(_box.PunchScale(new(0.1f), FadeSeconds, swings: 1))
        .Beside(_opacity.FadeTo(1, FadeSeconds))
        .Pause(ReadSeconds)
        .Add(_opacity.FadeTo(0, FadeSeconds))
        .Then(Thing.Destroy);
}
