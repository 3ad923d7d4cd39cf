using VelModule.Core;
using VelModule.StoreUpdateBase;

namespace Custom;

/// <summary>The map: one comes here after every level.</summary>
public sealed class LevelPage : PageHandler, IBarrier
{
    private readonly LevelEpisodeView _episodeView = new(ShowReadyPopup);
    private readonly TextButton _play = new(ButtonStyle.Green, "", Box.Bottom(240, 120, y: 48), () => ShowReadyPopup(Ways.NextLevel));
    private readonly CurrencyBar _stars = new("Stars", "star_full", Box.TopLeft(136, 52, 492, 26));
    private readonly Thing _curtain = new("Curtain", Box.Everywhere(), new UIBlocker()); // while the page greets the player
    private readonly SideButtons _sideButtons = new();
    private readonly TreasureTrail _treasure;
    private readonly Navigator _navigator;
    private readonly LevelPageMenu _menu;
    private bool _goesOn; // into the next level, when the map has told its news
    private bool _hasTold; // a popup has come since the last level

    private LevelPage()
    {
        _navigator = new(Box.BottomRight(96, 96, 20, 156), () => _episodeView.MoveContentToLevel(Ways.NextLevel));
        _treasure = new(_episodeView, _sideButtons);
        var map = new Thing("Home", Box.Fill(), new SortGroup { Order = -1 }) // behind the pages beside it: its land is wider than the window
        {
            _episodeView.Thing, Haze(), _sideButtons.Thing, _navigator.Thing,
        };
        _menu = new(_play, new(foot: 130), map, new());
    }

    bool IBarrier.IsClosed => _curtain.Active;

    /// <summary>Makes the page, with all that is on it.</summary>
    public static Thing Build()
    {
        var page = new LevelPage();
        var focus = new Focus("focus", () => !Barriers.Current.AnyClosed)
        {
            Entrance = page._play.Button,
            OnlySideways = () => page._menu.IsHome,
            Order = button => button.Thing.FindAbove<LevelButton>()?.Level ?? int.MaxValue, // along the road
        };
        return new("LevelPage", page, page._treasure)
        {
            new Thing("Interface", new Canvas())
            {
                new Thing("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenSize(), focus)
                {
                    page._menu.Thing,
                    new Heart(() => HeartPopup.Kind.Show().Forget()).Thing,
                    new CoinStatusBarHandler(() => page._menu.MoveTo(LevelPageMenu.TYPE.STORE)).Thing,
                    page._stars.Thing,
                    new SignButton("Settings", "settings", Box.TopRight(72, 76, 10, 14), () => SettingPopup.Kind.Show().Forget()).Thing,
                    page._curtain,
                },
            },
        };
    }

    /// <inheritdoc cref="Ways.ToLevel"/>
    public static void GoToLevel(int level, params IReadOnlyList<BoosterInfo> readyBoosters) => Ways.ToLevel(level, readyBoosters);

    /// <summary>Shows what a level asks for, and leads into it if the player likes.</summary>
    public static void ShowReadyPopup(int level) => Offer(level).Forget();

    /// <summary>Opens what an event has to tell, and goes on as the player wishes.</summary>
    public static async Task Open(GameEvent one)
    {
        if (!await one.Open()) return;
        if (PageManager.CurrentPage is LevelPage { _curtain.Active: true } map) map._goesOn = true;
        else ShowReadyPopup(Ways.NextLevel);
    }

    /// <summary>Leads to a page beside the map.</summary>
    public static Task MoveTo(LevelPageMenu.TYPE page)
    {
        (PageManager.CurrentPage as LevelPage)?._menu.MoveTo(page);
        return Task.CompletedTask;
    }

    public override void OnEscape()
    {
        if (Barriers.Current.AnyClosed) return;
        if (_menu.IsHome) Notices.Exit.Show().Forget();
        else _menu.MoveTo(LevelPageMenu.TYPE.HOME);
    }

    protected override void OnEnabled()
    {
        Barriers.Current.Add(this);
        PopupWatch.Current.Opened += OnPopupOpened;
        Wallet.ItemGainedCallback += OnItemGained;
    }

    protected override void OnDisabled()
    {
        Barriers.Current.Remove(this);
        PopupWatch.Current.Opened -= OnPopupOpened;
        Wallet.ItemGainedCallback -= OnItemGained;
    }

    protected override void OnWillEnter(object? param)
    {
        _stars.Count = StarCount.CalculateTotal();
        (_curtain.Active, _goesOn, _hasTold) = (true, false, param is LevelPageParameters { HasHadOffer: true });
        _menu.Show(LevelPageMenu.TYPE.HOME);
        ShowRoad(param is LevelPageParameters { PlayAnimation: true } won ? won.PreviousLevelIndex - 1 : PlayerInfo.HighestClearedLevelIndex);
        if (param is Notice notice) notice.Queue().Forget();
        if (!_hasTold && !OpensLand(param as LevelPageParameters)) Greetings.Queue();
    }

    protected override void OnDidEnter(object? param)
    {
        World.Sounds.PlayBGM("bgm_main");
        Greet(param as LevelPageParameters).Forget();
    }

    protected override void OnWillLeave() => World.Sounds.StopBGM(fadeTime: 1);

    protected override void OnUpdate()
    {
        if (!Barriers.Current.AnyClosed)
        {
            if (_episodeView.IsOutdated) ShowRoad(PlayerInfo.HighestClearedLevelIndex);
            if (_menu.IsHome) _treasure.Look();
            if (StoreUpdateChecker.MustUpdate && !PopupManager.IsChanging) Notices.MustUpdate.Show().Forget(); // the makers' answer may come late
        }
        _navigator.Point(_curtain.Active ? 0 : _episodeView.WayToNextLevel);
    }

    /// <param name="cleared">The highest level that is won, as far as the player has seen.</param>
    private void ShowRoad(int cleared)
    {
        _play.Text = $"Play\n<size=30>Level {Ways.NextLevel}</size>";
        _episodeView.SetupCurrentLevelImmediately(cleared);
    }

    // In which the road fades before it gets behind the bars.
    private static Thing Haze() => new("Haze", Box.Top(8 * Canvas.Width, 150), new Image("map_haze") { TakesTouches = false });

    private void OnPopupOpened(string popup, object? told) => _hasTold = true;

    private static void OnItemGained(InventoryItem item, int count)
    {
        if (item.Id == Items.LevelControl) Ways.RedrawMap();
    }

    private static async Task Offer(int level)
    {
        if (!LevelSession.CanOpen(level)) Ways.TellOfDamage();
        else if (await ReadyPopup.Kind.Queue(level) is { GoToLevel: true } way) GoToLevel(level, way.ReadyBoosters);
    }

    /// <summary>The player comes to a new land: first of all he looks at it.</summary>
    private static bool OpensLand(LevelPageParameters? won) =>
        won is { PlayAnimation: true } && ThemeInfo.Current.IsLastOfLand(won.PreviousLevelIndex);

    /// <summary>Who clicks sees the next level at once. The mascot goes there behind it.</summary>
    private async Task Advance(bool canSkip)
    {
        var way = _episodeView.Advance();
        if (canSkip) await Wait.Until(() => way.IsCompleted || World.Input.AsksToGoOn, WhileLive);
        if (!canSkip || way.IsCompleted) await way;
        else way.Forget();
    }

    /// <summary>The map is the player's when all popups that came by themselves are gone and the mascot stands where it should.</summary>
    private async Task Greet(LevelPageParameters? won)
    {
        try
        {
            await LynxwoodUtility.WaitPopupClosed(WhileLive);
            _sideButtons.Gain();
            if (won is { PlayAnimation: true }) await Advance(canSkip: won.GoToNextLevel && !OpensLand(won) && TreasureHuntNews.Current.Info is null);
            if (OpensLand(won))
            {
                if (won!.Offer is { } bundle) await BundlePopup.Expose(bundle);
                else Greetings.Queue();
                await LynxwoodUtility.WaitPopupClosed(WhileLive);
            }
            await Guarded.Call(_treasure, trail => trail.GoOn());
            if (won is not null && won.PreviousLevelIndex >= PlayerInfo.HighestClearedLevelIndex // and not an old level once more
                && won.PreviousLevelIndex < ThemeInfo.Current.MaxLevel) // nor the last one, day after day
            {
                if (!_hasTold && RateHandler.CanShowRatePopup()) Notices.HavingFun.Show().Forget();
                await LynxwoodUtility.WaitPopupClosed(WhileLive);
                _goesOn |= won.GoToNextLevel;
            }
        }
        finally
        {
            _curtain.Active = false;
        }
        if (_goesOn) ShowReadyPopup(Ways.NextLevel);
    }
}
