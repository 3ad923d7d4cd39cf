using Tarnwick;

namespace Custom;

/// <summary>What the player can choose about the game.</summary>
public sealed class SettingPopup : BasePopupHandler
{
    public static readonly PopupKind<object?, object> Kind = new(nameof(SettingPopup), () => new SettingPopup());

    private const float RowHeight = 82;

    private SettingPopup()
    {
        var rows = new Thing("Rows", Box.Top(550, RowHeight * SoundSetting.All.Count + 16, y: 116), new Image("panel_inner"), new Column());
        foreach (var setting in SoundSetting.All) rows.Add(new SettingRow(setting, RowHeight));
        Body.Add(new Thing("Mascot", new Box(255, 280, -130, 300), new Image("mascot_repair")));
        Body.Add(new Panel(new(630, 440), rows, new Thing("Version", Box.Bottom(500, 36, y: 46), new Label($"Version {Platform.Version}", 26, GameText.OnCream)))
        {
            Title = "Settings",
            Closes = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;
}
