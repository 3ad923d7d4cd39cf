namespace Custom;

/// <summary>Shows which part of a list is visible. Hidden if the whole list is visible.</summary>
public sealed class ScrollBar : Part
{
    private const float Rim = 4; // visible width of the track around the knob

    private readonly Scroll _scroll;
    private readonly Thing _track;
    private readonly Thing _knob;

    /// <param name="scroll">Must scroll vertically.</param>
    public ScrollBar(Scroll scroll, Box place, WidgetStyle? style = null) : base("ScrollBar", place)
    {
        style ??= WidgetStyle.Game;
        _track = new("Track", Box.Fill(), new Image(style.ScrollTrack) { TakesTouches = false });
        _scroll = scroll;
        _knob = new("Knob", Box.Top(place.Size.X - 2 * Rim, 0, y: Rim), new Image(style.ScrollKnob) { TakesTouches = false });
        _knob.Box!.Pivot = new(0.5f, 1);
        Add(_track);
        _track.Add(_knob);
    }

    protected override void OnUpdate()
    {
        _track.Active = _scroll.End > 0;
        if (!_track.Active) return;
        var visible = _scroll.Thing.Box!.Size.Y;
        var track = Thing.Box!.Size.Y - 2 * Rim;
        var length = visible + _scroll.End;
        _knob.Box!.Size = new(_knob.Box.Size.X, track * visible / length);
        _knob.Box.Offset = new(0, -Rim - track * Math.Clamp(_scroll.Offset, 0, _scroll.End) / length);
    }
}
