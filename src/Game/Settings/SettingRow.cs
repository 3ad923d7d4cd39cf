namespace Custom;

/// <summary>A setting and what changes it: a switch, or a slider beside a button that silences it.</summary>
internal sealed class SettingRow : Part
{
    private const float TrySeconds = 0.12f; // between two clicks by which the player hears how loud it is

    private readonly Action? _follow; // what else may have changed it, such as a key

    public SettingRow(GameSetting setting, float height) : base(setting.Name, new Box(510, height))
    {
        Add(new Thing("Name", Box.Left(300, 50, x: 78), new Label(setting.Name, 36, GameText.OnCream) { Align = Align.Left }));
        if (setting.HasVolume) AddVolume(setting);
        else _follow = AddSwitch(setting);
    }

    protected override void OnUpdate() => _follow?.Invoke();

    private void AddVolume(GameSetting setting)
    {
        Slider? slider = null;
        Add(new SwitchButton(setting, Box.Left(62, 65), () => slider!.Value = setting.Volume).Thing);
        slider = new(Box.Right(292, 60), setting.Volume, volume =>
        {
            setting.Volume = volume;
            if (setting == GameSetting.Effects) World.Sounds.Play("button_click", leastInterval: TrySeconds);
        });
        Add(slider.Thing);
    }

    private Action AddSwitch(GameSetting setting)
    {
        var sign = new Image(setting.Sign) { TakesTouches = false };
        var toggle = new Toggle(setting.IsOn, Box.Right(112, 60), isOn => setting.IsOn = isOn);
        Add(
            new Thing("Plate", Box.Left(62, 65), new Image("button_blue_round") { TakesTouches = false }) { new Thing("Sign", new Box(40, 40, 0, 3), sign) },
            toggle.Thing);
        return () =>
        {
            toggle.Follow(setting.IsOn);
            sign.Picture = World.Pictures[setting.Sign];
        };
    }
}
