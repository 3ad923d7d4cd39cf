namespace Custom;

public sealed class Toggle : Part
{
    private const float KnobDistance = 26; // distance of the knob from the center, to the right (on) or left (off)
    private const float Seconds = 0.15f;

    private readonly Image _track = new();
    private readonly Thing _knob = new("Knob", new Box(52, 56, 0, -1), new Image("toggle_knob") { TakesTouches = false });
    private readonly Action<bool> _changed;
    private bool _isOn;

    /// <param name="place">The size must be 112 × 60 canvas units.</param>
    public Toggle(bool isOn, Box place, Action<bool> changed) : base("Toggle", place)
    {
        _changed = changed;
        Add(_track, new CustomButton(Flip));
        Add(_knob);
        Show(isOn);
        _knob.Position = KnobPosition;
    }

    /// <summary>Shows a state that other code has set, without reporting it as a change.</summary>
    public void SetWithoutNotify(bool isOn)
    {
        if (_isOn == isOn) return;
        Show(isOn);
        _knob.SlideTo(KnobPosition, Seconds);
    }

    private Vector2 KnobPosition => new(_isOn ? KnobDistance : -KnobDistance, -1);

    private void Flip()
    {
        Show(!_isOn);
        _knob.SlideTo(KnobPosition, Seconds);
        _changed(_isOn);
    }

    private void Show(bool isOn)
    {
        _isOn = isOn;
        _track.Picture = World.Current.Pictures[isOn ? "toggle_on" : "toggle_off"];
    }
}
