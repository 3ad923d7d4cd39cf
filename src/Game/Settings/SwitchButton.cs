namespace Custom;

/// <summary>A round button that switches a setting on and off.</summary>
public sealed class SwitchButton : Part
{
    private readonly GameSetting _setting;
    private readonly RoundButton _button;
    private readonly Action? _flipped;

    /// <param name="flipped">Called after each click.</param>
    public SwitchButton(GameSetting setting, Box place, Action? flipped = null) : base(setting.Name, place)
    {
        (_setting, _flipped) = (setting, flipped);
        _button = new("Button", setting.Icon, new(place.Size.X, place.Size.Y), Flip);
        Add(_button.Thing);
    }

    // Updates the icon in every frame, because the setting can also be changed elsewhere, for example with a key.
    protected override void OnUpdate() => _button.Icon = _setting.Icon;

    private void Flip()
    {
        _setting.IsOn = !_setting.IsOn;
        _flipped?.Invoke();
    }
}
