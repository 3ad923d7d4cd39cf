namespace Custom;

/// <summary>Shows again and again what to touch, and where to.</summary>
internal sealed class TutorialHand : Part
{
    private const float Lift = 14; // by which a hand that doesn't touch is away from the piece

    private readonly Sprite _picture = new();
    private readonly Opacity _opacity = new() { Value = 0 };
    private readonly Thing _hand;

    public TutorialHand() : base("Hand")
    {
        _hand = new("Picture", _picture, _opacity) { Scale = new(Picture.PerWorldUnit) };
        Add(_hand);
    }

    /// <summary>Taps, or drags.</summary>
    /// <param name="from">Where the finger comes down. Places are those of the parent.</param>
    /// <param name="to">The hand is lifted there.</param>
    public void Touch(Vector2 from, Vector2 to)
    {
        var away = new Vector2(Lift, -Lift);
        new Sequence()
            .Call(() => Show("tutorial_hand"))
            .Add(_hand.SlideTo(from, 0.3f).From(from + 3 * away).With(Ease.OutQuad))
            .Beside(_opacity.FadeTo(1, 0.2f).From(0))
            .Call(() => Show("tutorial_hand_pressed"))
            .Pause(0.2f)
            .Add(_hand.SlideTo(to, from == to ? 0.1f : 0.5f).With(Ease.InOutQuad))
            .Pause(0.15f)
            .Call(() => Show("tutorial_hand"))
            .Add(_hand.SlideTo(to + away, 0.25f).With(Ease.OutQuad))
            .Beside(_opacity.FadeTo(0, 0.25f))
            .Pause(0.4f)
            .Repeat(-1);
    }

    /// <summary>Points straight at something below or above.</summary>
    /// <param name="place">The tip of the arrow, in the parent.</param>
    /// <param name="upwards">It is above.</param>
    public void Point(Vector2 place, bool upwards)
    {
        Show("tutorial_arrow");
        var way = new Vector2(1, upwards ? -1 : 1);
        _hand.Scale *= way;
        _opacity.FadeTo(1, 0.2f);
        _hand.SlideTo(place + way * new Vector2(0, 24), 0.45f).From(place).With(Ease.InOutSine).Repeat(-1, back: true);
    }

    // Its first place is the tip, by which it is held.
    private void Show(string name)
    {
        var picture = World.Current.Pictures[name];
        _picture.Picture = picture.HeldAt(picture.Places[0]);
    }
}
