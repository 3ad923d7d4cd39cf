namespace Custom;

/// <summary>An animated hand or arrow that shows the player what to touch. It repeats until it is destroyed.</summary>
internal sealed class TutorialHand : Part
{
    /// <summary>Space that a moving arrow needs behind its tip.</summary>
    public const float ArrowSpace = 108 + ArrowPath;

    private const float ArrowPath = 24; // how far an arrow moves away from the place that it shows
    private const float Lift = 14; // distance of the raised hand from the piece

    private readonly Sprite _picture = new();
    private readonly Opacity _opacity = new() { Value = 0 };
    private readonly Thing _hand;

    public TutorialHand() : base("Hand")
    {
        _hand = new("Picture", _picture, _opacity) { Scale = new(Picture.PerWorldUnit) };
        Add(_hand);
    }

    /// <summary>Shows a tap, or a drag if the two positions differ.</summary>
    /// <param name="from">Where the finger goes down, in coordinates of the parent.</param>
    /// <param name="to">Where the finger is lifted.</param>
    public void Touch(Vector2 from, Vector2 to)
    {
        var away = new Vector2(Lift, -Lift);
        new Sequence()
            .Call(() => Show("tutorial_hand"))
            .Add(_hand.SlideTo(from, 0.3f).From(from + 3 * away).With(Ease.OutQuad))
            .Join(_opacity.FadeTo(1, 0.2f).From(0))
            .Call(() => Show("tutorial_hand_pressed"))
            .Pause(0.2f)
            .Add(_hand.SlideTo(to, from == to ? 0.1f : 0.5f).With(Ease.InOutQuad))
            .Pause(0.15f)
            .Call(() => Show("tutorial_hand"))
            .Add(_hand.SlideTo(to + away, 0.25f).With(Ease.OutQuad))
            .Join(_opacity.FadeTo(0, 0.25f))
            .Pause(0.4f)
            .Repeat(-1);
    }

    /// <summary>Shows an arrow that points straight up or down.</summary>
    /// <param name="place">Position of the arrow's tip, in coordinates of the parent.</param>
    public void Point(Vector2 place, bool upwards)
    {
        Show("tutorial_arrow");
        var mirror = new Vector2(1, upwards ? -1 : 1);
        _hand.Scale *= mirror;
        _opacity.FadeTo(1, 0.2f);
        _hand.SlideTo(place + mirror * new Vector2(0, ArrowPath), 0.45f).From(place).With(Ease.InOutSine).Repeat(-1, back: true);
    }

    // The first point marked in the picture is the tip of the finger or arrow.
    private void Show(string name)
    {
        var picture = World.Current.Pictures[name];
        _picture.Picture = picture.WithPivot(picture.MarkedPoints[0]);
    }
}
