namespace Custom;

/// <summary>A round button that switches something off and on.</summary>
public sealed class SwitchButton : Part
{
    private readonly GameSetting _setting;
    private readonly SignButton _button;
    private readonly Action? _flipped;

    /// <param name="setting">The setting that it switches.</param>
    /// <param name="flipped">Told after each click.</param>
    public SwitchButton(GameSetting setting, Box place, Action? flipped = null) : base(setting.Name, place)
    {
        (_setting, _flipped) = (setting, flipped);
        _button = new("Button", setting.Sign, new(place.Size.X, place.Size.Y), Flip);
        Add(_button.Thing);
    }

    // Something else may have changed it, such as a key.
    protected override void OnUpdate() => _button.Sign = _setting.Sign;

    private void Flip()
    {
        _setting.IsOn = !_setting.IsOn;
        _flipped?.Invoke();
    }
}
