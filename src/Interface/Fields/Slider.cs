namespace Custom;

/// <summary>Slider that is dragged with the pointer, or moved with the arrow keys.</summary>
public sealed class Slider : Part
{
    private const float ArrowStep = 0.1f; // change of the value by an arrow key, unless two possible values are farther apart

    private readonly Thing _fill;
    private readonly Thing _knob;
    private readonly Action<float> _changed;
    private readonly float _step;

    /// <param name="place">The height must be at least that of the knob.</param>
    /// <param name="value">Initial value, from 0 to 1.</param>
    /// <param name="step">Distance between two possible values.</param>
    public Slider(Box place, float value, Action<float> changed, WidgetStyle? style = null, float step = 0.01f) : base("Slider", place)
    {
        style ??= WidgetStyle.Game;
        (_changed, _step) = (changed, step);
        _fill = new("Fill", Box.Left(0, style.FillHeight), new Image(style.Fill) { TakesTouches = false });
        _fill.Box!.Pivot = new(0, 0.5f);
        _knob = new("Knob", Box.Left(style.KnobSize.X, style.KnobSize.Y), new Image(style.Knob) { TakesTouches = false });
        _knob.Box!.Pivot = new(0.5f, 0.5f);
        Add(new TouchArea(), new PointerInput(this));
        Add(new Thing("Track", new Box(place.Size.X, style.TrackHeight), new Image(style.Track) { TakesTouches = false }), _fill, _knob);
        Value = value;
    }

    /// <summary>Current value, from 0 to 1.</summary>
    public float Value
    {
        get;
        set
        {
            field = Math.Clamp(MathF.Round(value / _step) * _step, 0, 1);
            var knob = _knob.Box!.Size.X;
            var x = knob / 2 + field * (Thing.Box!.Size.X - knob);
            _knob.Box.Offset = new(x, 0);
            _fill.Box!.Size = new(x, _fill.Box.Size.Y);
        }
    }

    private void FollowPointer()
    {
        var (knob, area) = (_knob.Box!.Size.X, Thing.Box!.Rect);
        Change((Thing.FromWorld(World.Input.Pointer).X - area.X - knob / 2) / (area.Width - knob));
    }

    private void Change(float value)
    {
        var before = Value;
        Value = value;
        if (Value != before) _changed(Value);
    }

    private sealed class PointerInput(Slider slider) : Button
    {
        protected override bool TakesArrow(Vector2 direction)
        {
            if (direction.X == 0) return false;
            slider.Change(slider.Value + direction.X * Math.Max(ArrowStep, slider._step));
            return true;
        }

        protected override bool TakesDrag(Vector2 drag) => true;

        protected override void OnPressed() => slider.FollowPointer();

        protected override void OnDragged() => slider.FollowPointer();
    }
}
