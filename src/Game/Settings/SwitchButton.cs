namespace Custom;

/// <summary>A round button that switches something off and on.</summary>
public sealed class SwitchButton : Part
{
    private readonly GameSetting _setting;
    private readonly SignButton _button;

    public SwitchButton(GameSetting setting, Box place) : base(setting.Name, place)
    {
        _setting = setting;
        _button = new("Button", setting.Sign, new(place.Size.X, place.Size.Y), Flip);
        Add(_button.Thing);
    }

    protected override void OnEnabled() => _button.Sign = _setting.Sign; // it may have been switched elsewhere

    private void Flip()
    {
        _setting.IsOn = !_setting.IsOn;
        _button.Sign = _setting.Sign;
    }
}
