namespace Custom;

/// <summary>A row with a setting, and a switch or volume slider to change it.</summary>
internal sealed class SettingRow : Part
{
    private const float DemoInterval = 0.12f; // minimum interval between the sounds that demonstrate the volume

    private readonly Action? _refresh; // updates the switch when something else has changed the setting, such as a key

    public SettingRow(GameSetting setting, float height) : base(setting.Name, new Box(510, height))
    {
        Add(new Thing("Name", Box.Left(300, 50, x: 78), new Label(setting.Name, 36, GameText.OnCream) { Align = Align.Left }));
        if (setting.HasVolume) AddVolume(setting);
        else _refresh = AddSwitch(setting);
    }

    protected override void OnUpdate() => _refresh?.Invoke();

    private void AddVolume(GameSetting setting)
    {
        Slider? slider = null;
        Add(new SwitchButton(setting, Box.Left(62, 65), () => slider!.Value = setting.Volume).Thing);
        slider = new(Box.Right(292, 60), setting.Volume, volume =>
        {
            setting.Volume = volume;
            if (setting == GameSetting.Effects) World.Sounds.Play("button_click", minInterval: DemoInterval);
        });
        Add(slider.Thing);
    }

    private Action AddSwitch(GameSetting setting)
    {
        var icon = new Image(setting.Icon) { TakesTouches = false };
        var toggle = new Toggle(setting.IsOn, Box.Right(112, 60), isOn => setting.IsOn = isOn);
        Add(
            new Thing("Background", Box.Left(62, 65), new Image("button_blue_round") { TakesTouches = false })
            {
                new Thing("Icon", new Box(40, 40, 0, 3), icon),
            },
            toggle.Thing);
        return () =>
        {
            toggle.SetWithoutNotify(setting.IsOn);
            icon.Picture = World.Pictures[setting.Icon];
        };
    }
}
