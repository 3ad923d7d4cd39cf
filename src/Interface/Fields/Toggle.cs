namespace Custom;

/// <summary>A switch whose knob slides to the side that is on.</summary>
public sealed class Toggle : Part
{
    private const float Way = 26; // of the knob, from the middle
    private const float Seconds = 0.15f;

    private readonly Image _track = new();
    private readonly Thing _knob = new("Knob", new Box(52, 56, 0, -1), new Image("toggle_knob") { TakesTouches = false });
    private readonly Action<bool> _changed;
    private bool _isOn;

    /// <param name="isOn">Whether it is on at first.</param>
    /// <param name="place">112 × 60.</param>
    /// <param name="changed">Told how it is after each click.</param>
    public Toggle(bool isOn, Box place, Action<bool> changed) : base("Toggle", place)
    {
        _changed = changed;
        Add(_track, new CustomButton(Flip));
        Add(_knob);
        Show(isOn);
        _knob.Position = PlaceOfKnob;
    }

    /// <summary>Something else than a click has changed it.</summary>
    public void Follow(bool isOn)
    {
        if (_isOn == isOn) return;
        Show(isOn);
        _knob.SlideTo(PlaceOfKnob, Seconds);
    }

    private Vector2 PlaceOfKnob => new(_isOn ? Way : -Way, -1);

    private void Flip()
    {
        Show(!_isOn);
        _knob.SlideTo(PlaceOfKnob, Seconds);
        _changed(_isOn);
    }

    private void Show(bool isOn)
    {
        _isOn = isOn;
        _track.Picture = World.Current.Pictures[isOn ? "toggle_on" : "toggle_off"];
    }
}
