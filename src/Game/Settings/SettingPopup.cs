using Tarnwick;
using VelModule.Core;
using VelModule.HotKeyView;
using VelModule.TWConsent;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>The settings of the game, with buttons for account, privacy and help.</summary>
public sealed class SettingPopup : BasePopupHandler, IHotKeyOwner
{
    public static readonly PopupKind<object> Kind = new(nameof(SettingPopup), () => new SettingPopup());

    private const float RowHeight = 64;
    private const float ButtonHeight = 78;
    private const float Gap = 14;

    private SettingPopup()
    {
        var settings = GameSetting.All;
        var rows = new Thing("Rows", new Box(550, (RowHeight + 8) * settings.Count + 16), new Image("panel_inner"), new Column());
        foreach (var setting in settings)
        {
            if (rows.Children.Count > 0) rows.Add(new Thing("Line", new Box(510, 8), new Image("divider")));
            rows.Add(new SettingRow(setting, RowHeight));
        }
        var height = 622 + rows.Box!.Size.Y;
        Body.Add(new Thing("Mascot", new Box(255, 280, -130, height / 2 + 4), new Image("mascot_repair")));
        Body.Add(new Panel(new(630, height, 0, -60),
            new Thing("Parts", Box.Fill(0, 0, 0, 88), new Column(Gap) { Align = Align.Top })
            {
                rows,
                new AccountCard(new(550, 116)).Thing,
                new Thing("Buttons", new Box(550, 3 * ButtonHeight + 2 * Gap), new Grid(columns: 2, Gap) { Align = Align.TopLeft })
                {
                    MenuButton("crown", "Rankings", SocialPopup.ShowLeaderboardUI),
                    MenuButton("trophy", "Titles", SocialPopup.ShowAchievementsUI),
                    MenuButton("privacy", "Privacy", () => PrivacyPopup.Kind.Show().Forget()),
                    MenuButton("help", "Help", Help.ShowHelp),
                    MenuButton("star_rate", "Rate us", () => (Tallyman.HasReviews ? Notices.RateUs.Show() : (Task)OpinionPopup.Kind.Show()).Forget()),
                    MenuButton("player", "Delete account", () => AccountDeletion.Ask().Forget()),
                },
            },
            new AccountId(Box.Bottom(560, 52, y: 36)).Thing)
        {
            Title = "Settings",
            CloseAction = () => Close(),
        });
        Focus.FirstButton = rows.FindBelow<Slider>()?.Thing.Find<Button>(); // the first slider has the focus, because Enter changes nothing there
    }

    IEnumerable<HotKeyBinding> IHotKeyOwner.HotKeys => Define.IsTesting && DataSync.Current is { } levels
        ?
        [
            new("Send all levels to server", () => RunWithLock(levels.OverwriteLocalToRemote).Forget()),
            new("Send changed levels", () => RunWithLock(levels.SaveAllDirtyAsync).Forget()),
            new("Get levels from server", () => RunWithLock(levels.OverwriteRemoteToLocal).Forget()),
            new("Remove server levels", () => RunWithLock(levels.RemoveServerDataAsync).Forget()),
        ]
        : [];

    protected override bool HandleClickOutside => true;

    private static async Task RunWithLock(Func<Task<bool>> request)
    {
        using var wait = new ScreenLock("Loading...");
        if (!await request()) Notices.NoConnection.Show().Forget();
    }

    private static Thing MenuButton(string picture, string name, Action clicked) =>
        new(name, new Box(267, ButtonHeight), new Image("list_row"), new CustomButton(clicked))
    {
        new Thing("Icon", Box.Left(52, 52, x: 20), new Image(picture) { Shape = ImageShape.Fitted, TakesTouches = false }),
        new Thing("Name", Box.Fill(86, 0, 16, 0), new Label(name, 32, GameText.OnCream) { Align = Align.Left }),
    };
}
