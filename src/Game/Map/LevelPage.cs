using VelModule.Core;
using VelModule.StoreUpdateBase;

namespace Custom;

/// <summary>The map. The player returns here after a level, except to try a lost one again at once.</summary>
public sealed class LevelPage : PageHandler, IBarrier
{
    private readonly LevelEpisodeView _episodeView = new(ShowReadyPopup);
    private readonly TextButton _play = new(ButtonStyle.Green, "", Box.Bottom(240, 120, y: 48), () => ShowReadyPopup(Navigation.NextLevel));
    private readonly CurrencyBar _stars = new("Stars", "star_full", Box.TopLeft(136, 52, 492, 26));
    private readonly Thing _curtain = new("Curtain", Box.Everywhere(), new UIBlocker()); // blocks input while the map shows its news
    private readonly SideButtons _sideButtons = new();
    private readonly TreasureTrail _treasure;
    private readonly Navigator _navigator;
    private readonly LevelPageMenu _menu;
    private bool _opensNextLevel; // opens the popup of the next level once all news is shown
    private bool _hasShownPopup; // a popup has opened since the last level ended

    private LevelPage()
    {
        _navigator = new(Box.BottomRight(96, 96, 20, 156), () => _episodeView.MoveContentToLevel(Navigation.NextLevel));
        _treasure = new(_episodeView, _sideButtons);
        var map = new Thing("Home", Box.Fill(), new SortGroup { Order = -1 }) // the map is below the pages beside it, because its land is wider than the window
        {
            _episodeView.Thing, Haze(), _sideButtons.Thing, _navigator.Thing,
        };
        _menu = new(_play, new(foot: 130), map, new());
    }

    bool IBarrier.IsClosed => _curtain.Active;

    public static Thing Build()
    {
        var page = new LevelPage();
        var focus = new Focus("focus", () => !Barriers.Current.AnyClosed)
        {
            FirstButton = page._play.Button,
            OnlySideways = () => page._menu.IsHome,
            Order = button => button.Thing.FindAbove<LevelButton>()?.Level ?? int.MaxValue, // Tab moves the focus from level to level
        };
        return new("LevelPage", page, page._treasure)
        {
            new Thing("Interface", new Canvas())
            {
                new Thing("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenFitter(), focus)
                {
                    page._menu.Thing,
                    new Heart(() => HeartPopup.Kind.Show().Forget()).Thing,
                    new CoinStatusBarHandler(() => page._menu.MoveTo(LevelPageMenu.TYPE.STORE)).Thing,
                    page._stars.Thing,
                    new RoundButton("Settings", "settings", Box.TopRight(72, 76, 10, 14), () => SettingPopup.Kind.Show().Forget()).Thing,
                    page._curtain,
                },
            },
        };
    }

    /// <inheritdoc cref="Navigation.OpenLevel"/>
    public static void GoToLevel(int level, params IReadOnlyList<BoosterInfo> readyBoosters) => Navigation.OpenLevel(level, readyBoosters);

    /// <summary>Shows the goals of a level, and starts it if the player wants to.</summary>
    public static void ShowReadyPopup(int level) => Offer(level).Forget();

    /// <summary>Opens the popup of an event, and then the next level if the player wants to play.</summary>
    public static async Task Open(GameEvent gameEvent)
    {
        if (!await gameEvent.Open()) return;
        if (PageManager.CurrentPage is LevelPage { _curtain.Active: true } map) map._opensNextLevel = true;
        else ShowReadyPopup(Navigation.NextLevel);
    }

    /// <summary>Scrolls to a page beside the map.</summary>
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
        PopupEvents.Current.Opened += OnPopupOpened;
        Wallet.ItemGainedCallback += OnItemGained;
    }

    protected override void OnDisabled()
    {
        Barriers.Current.Remove(this);
        PopupEvents.Current.Opened -= OnPopupOpened;
        Wallet.ItemGainedCallback -= OnItemGained;
    }

    protected override void OnWillEnter(object? param)
    {
        var lastWin = GetLastWin(param);
        _stars.Count = StarCount.CalculateTotal();
        _curtain.Active = true;
        _opensNextLevel = false;
        _hasShownPopup = lastWin is { HasSeenOffer: true };
        _menu.Show(LevelPageMenu.TYPE.HOME);
        ShowRoad(lastWin is { PlayAnimation: true } ? lastWin.PreviousLevelIndex - 1 : PlayerInfo.HighestClearedLevelIndex);
        if (param is Notice notice) notice.Queue().Forget();
        if (!_hasShownPopup && !OpensLand(lastWin)) AutomaticPopups.Queue();
    }

    protected override void OnDidEnter(object? param)
    {
        World.Sounds.PlayBGM("bgm_main");
        ShowNews(GetLastWin(param)).Forget();
    }

    protected override void OnWillLeave() => World.Sounds.StopBGM(fadeTime: 1);

    protected override void OnUpdate()
    {
        if (!Barriers.Current.AnyClosed)
        {
            if (_episodeView.IsOutdated) ShowRoad(PlayerInfo.HighestClearedLevelIndex);
            if (_menu.IsHome) _treasure.CheckKeyTime();
            // The server may report a required update while the map is open.
            if (StoreUpdateChecker.MustUpdate && !PopupManager.IsChanging) Notices.MustUpdate.Show().Forget();
        }
        _navigator.Point(_curtain.Active ? 0 : _episodeView.DirectionToNextLevel);
    }

    /// <param name="cleared">The highest level that is shown as won. The animation of the last win starts one level lower.</param>
    private void ShowRoad(int cleared)
    {
        _play.Text = $"Play\n<size=30>Level {Navigation.NextLevel}</size>";
        _episodeView.SetupCurrentLevelImmediately(cleared);
    }

    // Fades out the road below the bars at the top.
    private static Thing Haze() => new("Haze", Box.Top(8 * Canvas.Width, 150), new Image("map_haze") { TakesTouches = false });

    private void OnPopupOpened(string popup, object? param) => _hasShownPopup = true;

    private static void OnItemGained(InventoryItem item, int count)
    {
        if (item.Id == Items.LevelControl) Navigation.RedrawMap();
    }

    private static async Task Offer(int level)
    {
        if (!LevelSession.CanOpen(level)) Navigation.ShowDamagedLevelNotice();
        else if (await ReadyPopup.Kind.Queue(level) is { GoToLevel: true } answer) GoToLevel(level, answer.ReadyBoosters);
    }

    // Skips the animation of the win if another saved game was loaded while the player was still looking at the result.
    private static LevelPageParameters? GetLastWin(object? param) =>
        param is LevelPageParameters { PlayAnimation: true } lastWin && lastWin.PreviousLevelIndex != PlayerInfo.HighestClearedLevelIndex
            ? lastWin with { PlayAnimation = false }
            : param as LevelPageParameters;

    /// <summary>The player has reached a new land, which is shown before any popup.</summary>
    private static bool OpensLand(LevelPageParameters? lastWin) =>
        lastWin is { PlayAnimation: true } && ThemeInfo.Current.IsLastOfEpisode(lastWin.PreviousLevelIndex);

    /// <summary>Moves the map to the next level. If the player may skip the animation, it goes on in the background after a click.</summary>
    private async Task Advance(bool canSkip)
    {
        var animation = _episodeView.Advance();
        if (canSkip) await Wait.Until(() => animation.IsCompleted || World.Input.WasContinuePressed, WhileLive);
        if (!canSkip || animation.IsCompleted) await animation;
        else animation.Forget();
    }

    /// <summary>Shows all news in turn: popups, the way to the next level, the treasure hunt. Then the player can use the map.</summary>
    /// <param name="lastWin">Null if no level was won.</param>
    private async Task ShowNews(LevelPageParameters? lastWin)
    {
        var untilRedraw = WhileLive; // the map is redrawn when another saved game is loaded, to which this news doesn't belong
        try
        {
            await LynxwoodUtility.WaitPopupClosed(untilRedraw);
            _sideButtons.Gain();
            if (lastWin is { PlayAnimation: true })
                await Advance(canSkip: lastWin.GoToNextLevel && !OpensLand(lastWin) && TreasureHuntNews.Current.Info is null);
            if (OpensLand(lastWin))
            {
                await LynxwoodUtility.WaitPopupClosed(untilRedraw); // a message from the game's makers may have opened during the animation
                if (lastWin!.Offer is { } bundle) await BundlePopup.OpenAutomatically(bundle);
                else AutomaticPopups.Queue();
                await LynxwoodUtility.WaitPopupClosed(untilRedraw);
            }
            await Guarded.Call(_treasure, trail => trail.ShowProgress(untilRedraw));
            // After the player's highest level, may ask for an opinion and open the next level. Not after the last level, which stays the highest.
            if (lastWin is not null && lastWin.PreviousLevelIndex >= PlayerInfo.HighestClearedLevelIndex
                && lastWin.PreviousLevelIndex < ThemeInfo.Current.MaxLevel)
            {
                if (!_hasShownPopup && RateHandler.CanShowRatePopup()) Notices.HavingFun.Show().Forget();
                await LynxwoodUtility.WaitPopupClosed(untilRedraw);
                _opensNextLevel |= lastWin.GoToNextLevel;
            }
        }
        finally
        {
            _curtain.Active = false;
        }
        if (_opensNextLevel) ShowReadyPopup(Navigation.NextLevel);
    }
}
