using Tarnwick;
using VelModule.TWConsent;

namespace Custom;

/// <summary>What the player can choose about the game.</summary>
public sealed class SettingPopup : BasePopupHandler
{
    public static readonly PopupKind<object?, object> Kind = new(nameof(SettingPopup), () => new SettingPopup());

    private const float RowHeight = 82;
    private const float TileHeight = 84;

    private SettingPopup()
    {
        var rows = new Thing("Rows", Box.Top(550, (RowHeight + 8) * SoundSetting.All.Count + 16, y: 88), new Image("panel_inner"), new Column());
        foreach (var setting in SoundSetting.All)
        {
            if (rows.Children.Count > 0) rows.Add(new Thing("Line", new Box(510, 8), new Image("divider")));
            rows.Add(new SettingRow(setting, RowHeight));
        }
        var tiles = new Thing("Tiles", Box.Bottom(550, TileHeight, y: 92), new Row(gap: 16))
        {
            Tile("privacy", "Privacy", () => PrivacyPopup.Kind.Show(null).Forget()),
            Tile("help", "Support", Help.ShowHelp),
        };
        Body.Add(new Thing("Mascot", new Box(255, 280, -130, 335), new Image("mascot_repair")));
        Body.Add(new Panel(new(630, 510), rows, tiles, new Thing("Version", Box.Bottom(500, 36, y: 46), new Label($"Version {Platform.Version}", 26, GameText.OnCream)))
        {
            Title = "Settings",
            Closes = () => Close(),
        });
    }

    protected override bool HandleClickOutside => true;

    private static Thing Tile(string picture, string name, Action clicked) => new(name, new Box(267, TileHeight), new Image("list_row"), new CustomButton(clicked))
    {
        new Thing("Sign", Box.Left(52, 52, x: 20), new Image(picture) { Shape = ImageShape.Whole, TakesTouches = false }),
        new Thing("Name", Box.Fill(86, 0, 16, 0), new Label(name, 32, GameText.OnCream) { Align = Align.Left }),
    };
}
