using VovUzorudid.Social;

namespace Custom;

/// <summary>Shows two rankings, and the titles that the player has earned with stars.</summary>
public sealed class SocialPopup : BasePopupHandler<int>
{
    /// <summary>The popup's parameter is the index of the page to open.</summary>
    public static readonly PopupKind<int, object> Kind = new(nameof(SocialPopup), () => new SocialPopup());

    private const float HeaderHeight = 112;
    private const float FootHeight = 130;

    private static readonly (string Title, string Icon, Func<Task<SocialPage?>> Load)[] Pages =
    [
        .. SocialPlatformConfig.Leaderboards.Select(board => (board.Title, board.Icon, new Func<Task<SocialPage?>>(() => RankingPage.Load(board)))),
        ("Titles", "trophy", AchievementPage.Load),
    ];

    private readonly SnappingTop _top;
    private readonly Thing _content;
    private readonly Label _title = new("", 52, GameText.OnBlue);
    private readonly SocialTab[] _tabs;
    private int _open;

    private SocialPopup() : base(slideSeconds: 0.3f)
    {
        _tabs = [.. Pages.Select((page, i) => new SocialTab(page.Title, page.Icon, () => Open(i).Forget()))];
        var scroll = new Scroll(Vector2.UnitY);
        _top = new(scroll);
        _content = new("Content", Box.Fill(0, FootHeight, 0, HeaderHeight), scroll, _top, new Column { Align = Align.Top });
        Body.Add(new Thing("Sky", Box.Everywhere(), new Image("loading_background") { Shape = ImageShape.Tiled }));
        var header = new Thing("Header", Box.Top(Canvas.Width, HeaderHeight))
        {
            new Thing("Band", new Box(5 * Canvas.Width, HeaderHeight), new Image("header_band")),
            new Thing("Title", Box.Top(480, 70, y: 12), _title),
            new RoundButton("Back", "back", Box.TopLeft(72, 76, 18, 10), OnEscape).Thing,
        };
        var foot = new Thing("Foot", Box.Bottom(Canvas.Width, FootHeight))
        {
            new Thing("Bar", new Box(5 * Canvas.Width, FootHeight), new Image("tab_bar")),
            Tabs(),
        };
        Body.Add(new Thing("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenFitter()) { _content, header, foot });
        SlideRoots = (header, foot);
    }

    public static void ShowLeaderboardUI() => Kind.Show(0).Forget();

    public static void ShowAchievementsUI() => Kind.Show(Pages.Length - 1).Forget();

    /// <summary>Asks the player for permission to appear in the rankings. Waits until other popups have finished opening.</summary>
    public static async Task<bool?> AskToShow()
    {
        await World.Current.Waits.Until(() => !PopupManager.IsChanging);
        return await Notices.ShowInRanks.Show();
    }

    protected override void OnOpen(int page) => Open(page).Forget();

    private Thing Tabs()
    {
        var tabs = new Thing("Tabs", Box.Bottom(Canvas.Width, 150), new Row(gap: 2) { Align = Align.Bottom });
        foreach (var tab in _tabs) tabs.Add(tab);
        return tabs;
    }

    private async Task Open(int index)
    {
        _open = index;
        _title.Text = Pages[index].Title;
        for (var i = 0; i < _tabs.Length; i++) _tabs[i].IsOpen = i == index;
        ShowWaiting();
        var platform = SocialPlatformInstance.Instance;
        var page = platform.Authenticated || await platform.Authenticate() ? await Pages[index].Load() : null;
        if (!IsLive || _open != index) return; // the player has closed the popup or opened another page
        Show(page?.Thing ?? Message("Nobody answers.\nPlease try again later.", "mascot_sleep"), page?.TopHeight ?? 0);
        if (page is not null) _top.MoveTo(page.HighlightOffset - 0.8f * _content.Box!.Size.Y); // scrolls the highlighted content to a place near the lower edge
    }

    private void ShowWaiting()
    {
        var opacity = new Opacity(0);
        var message = Message("One moment...", "mascot_think");
        message.Add(opacity);
        Show(message);
        opacity.FadeTo(1, 0.2f).After(0.4f); // appears with a delay, because most answers arrive earlier
    }

    private void Show(Thing content, float topHeight = 0)
    {
        _content.Clear();
        _content.Add(content);
        _top.Show(content.Box!.Size.Y, topHeight);
    }

    private static Thing Message(string text, string picture) => new("Message", new Box(600, 760))
    {
        new Thing("Picture", new Box(345, 380, 0, 40), new Image(picture)),
        new Thing("Text", new Box(600, 120, 0, -230), new Label(text, 40, GameText.OnCream)),
    };
}
