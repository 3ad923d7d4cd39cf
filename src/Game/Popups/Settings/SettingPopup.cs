using Tarnwick;

namespace Custom;

/// <summary>What the player can choose about the game.</summary>
public sealed class SettingPopup : BasePopupHandler
{
    public static readonly PopupKind<object?, object> Kind = new(nameof(SettingPopup), () => new SettingPopup());

    private const float RowHeight = 82;

    private SettingPopup()
    {
        var rows = new Thing("Rows", Box.Top(550, (RowHeight + 8) * SoundSetting.All.Count + 16, y: 88), new Image("panel_inner"), new Column());
        foreach (var setting in SoundSetting.All)
        {
            if (rows.Children.Count > 0) rows.Add(new Thing("Line", new Box(510, 8), new Image("divider")));
            rows.Add(new SettingRow(setting, RowHeight));
        }
        Body.Add(new Thing("Mascot", new Box(255, 280, -130, 280), new Image("mascot_repair")));
        Body.Add(new Panel(new(630, 400), rows, new Thing("Version", Box.Bottom(500, 36, y: 46), new Label($"Version {Platform.Version}", 26, GameText.OnCream)))
        {
            Title = "Settings",
            Closes = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;
}
