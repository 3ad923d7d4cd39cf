namespace Custom;

/// <summary>What can be switched, and the switch.</summary>
internal sealed class SettingRow : Part
{
    private readonly Image _sign = new() { TakesTouches = false };

    public SettingRow(GameSetting setting, float height) : base(setting.Name, new Box(510, height))
    {
        Add(
            new Thing("Plate", Box.Left(62, 65), new Image("button_blue_round") { TakesTouches = false }) { new Thing("Sign", new Box(40, 40, 0, 3), _sign) },
            new Thing("Name", Box.Left(300, 50, x: 78), new Label(setting.Name, 36, GameText.OnCream) { Align = Align.Left }),
            new Toggle(setting.IsOn, Box.Right(112, 60), isOn =>
            {
                setting.IsOn = isOn;
                _sign.Picture = World.Pictures[setting.Sign];
            }).Thing);
        _sign.Picture = World.Current.Pictures[setting.Sign];
    }
}
