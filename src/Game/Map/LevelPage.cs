using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom;

/// <summary>The map: one comes here after every level.</summary>
public sealed class LevelPage : PageHandler, IBarrier
{
    private readonly LevelEpisodeView _episodeView = new(ShowReadyPopup);
    private readonly TextButton _play = new(ButtonStyle.Green, "", Box.Bottom(240, 120, y: 48), () => ShowReadyPopup(LastUnlockedLevelIndex));
    private readonly CurrencyBar _stars = new("Stars", "star_full", Box.TopLeft(136, 52, 486, 26));
    private readonly Thing _curtain = new("Curtain", Box.Everywhere(), new UIBlocker()); // while the page greets the player
    private readonly TreasureTrail _treasure;
    private readonly Navigator _navigator;
    private readonly LevelPageMenu _menu;

    private LevelPage()
    {
        _navigator = new(Box.BottomRight(96, 96, 20, 156), () => _episodeView.MoveContentToLevel(LastUnlockedLevelIndex));
        var sideButtons = new SideButtons();
        _treasure = new(_episodeView, sideButtons);
        _menu = new(_play, new(foot: 130), new("Home", Box.Fill()) { _episodeView.Thing, sideButtons.Thing, _navigator.Thing }, new());
    }

    /// <summary>The level that waits to be won; the last one when all are.</summary>
    public static int LastUnlockedLevelIndex => Math.Clamp(PlayerInfo.HighestClearedLevelIndex + 1, 1, ThemeInfo.Current.MaxLevel);

    bool IBarrier.IsClosed => _curtain.Active;

    /// <summary>Makes the page, with all that is on it.</summary>
    public static Thing Build()
    {
        var page = new LevelPage();
        var focus = new Focus("focus", () => !Barriers.Current.AnyClosed) { Entrance = page._play.Button, OnlySideways = () => page._menu.IsHome };
        return new("LevelPage", page, page._treasure)
        {
            new Thing("Interface", new Canvas())
            {
                new Thing("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenSize(), focus)
                {
                    page._menu.Thing,
                    new Heart(() => HeartPopup.Kind.Show(null).Forget()).Thing,
                    new CoinStatusBarHandler(() => page._menu.MoveTo(LevelPageMenu.TYPE.STORE)).Thing,
                    page._stars.Thing,
                    new SignButton("Settings", "settings", Box.TopRight(72, 76, 10, 14), () => SettingPopup.Kind.Show(null).Forget()).Thing,
                    page._curtain,
                },
            },
        };
    }

    /// <summary>The one road into a level, from the map as well as from another level.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="readyBoosters">With which it starts.</param>
    public static void GoToLevel(int level, params IReadOnlyList<BoosterInfo> readyBoosters)
    {
        if (LevelFiles.Read(level) is null) TellOfDamage();
        else if (PageManager.CurrentPage is PlayPage) Open();
        else
        {
            Landscape.Bring(Land.OfLevel(level).Landscape);
            SwitchSceneManager.Instance.SwitchScene("LevelToPlay", GameScenes.Play, Open);
        }

        void Open() => PageManager.ChangeImmediate("PlayPage", new PlayPageParam(level, readyBoosters));
    }

    /// <summary>The way back from a level.</summary>
    /// <param name="parameters">What has been won there; null when nothing was.</param>
    public static void ComeBack(LevelPageParameters? parameters = null) => Open(parameters);

    /// <summary>A level is missing or damaged: the player finds himself on the map, and is told why.</summary>
    public static void TellOfDamage()
    {
        if (PageManager.CurrentPage is LevelPage) Notice.DamagedLevel.Kind.Queue(null).Forget();
        else Open(Notice.DamagedLevel);
    }

    /// <summary>Shows what a level asks for, and leads into it if the player likes.</summary>
    public static void ShowReadyPopup(int level) => Offer(level).Forget();

    public override void OnEscape()
    {
        if (_curtain.Active) return;
        if (_menu.IsHome) Notice.Exit.Kind.Show(null).Forget();
        else _menu.MoveTo(LevelPageMenu.TYPE.HOME);
    }

    protected override void OnEnabled() => Barriers.Current.Add(this);

    protected override void OnDisabled() => Barriers.Current.Remove(this);

    protected override void OnWillEnter(object? param)
    {
        _play.Text = $"Play\n<size=30>Level {LastUnlockedLevelIndex}</size>";
        _stars.Count = StarCount.CalculateTotal();
        _curtain.Active = true;
        _menu.Show(LevelPageMenu.TYPE.HOME);
        _episodeView.SetupCurrentLevelImmediately(param is LevelPageParameters { PlayAnimation: true } won ? won.PreviousLevelIndex - 1 : PlayerInfo.HighestClearedLevelIndex);
        if (param is Notice notice) notice.Kind.Queue(null).Forget();
        Greetings.Queue();
    }

    protected override void OnDidEnter(object? param)
    {
        World.Sounds.PlayMusic("bgm_main");
        Greet(param as LevelPageParameters).Forget();
    }

    protected override void OnWillLeave() => World.Sounds.StopMusic(fadeSeconds: 1);

    protected override void OnUpdate() => _navigator.Point(_episodeView.WayToNextLevel);

    private static void Open(object? param) =>
        SwitchSceneManager.Instance.SwitchScene("PlayToLevel", GameScenes.Map, () => PageManager.ChangeImmediate("LevelPage", param));

    private static async Task Offer(int level)
    {
        if (await ReadyPopup.Kind.Queue(level) is { GoToLevel: true } way) GoToLevel(level, way.ReadyBoosters);
    }

    /// <summary>The map is the player's when all popups that came by themselves are gone and the mascot stands where it should.</summary>
    private async Task Greet(LevelPageParameters? won)
    {
        try
        {
            await UntilPopupsClosed();
            if (won is { PlayAnimation: true }) await _episodeView.Advance();
            await Guarded.Call(_treasure, trail => trail.GoOn());
            if (won is null || won.PreviousLevelIndex < PlayerInfo.HighestClearedLevelIndex) return; // he played an old level once more
            if (RateHandler.CanShowRatePopup()) Notice.HavingFun.Kind.Show(null).Forget();
            await UntilPopupsClosed();
        }
        finally
        {
            _curtain.Active = false;
        }
        if (won.GoToNextLevel && won.PreviousLevelIndex < ThemeInfo.Current.MaxLevel) ShowReadyPopup(won.PreviousLevelIndex + 1);
    }

    private Task UntilPopupsClosed() => Wait.Until(() => PopupManager.CurrentPopup is null && !PopupManager.IsChanging, WhileLive);
}
