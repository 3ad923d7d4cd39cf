using VelModule.Core;
using VelModule.HotKeyView;

namespace Custom;

/// <summary>Runs one level after another, each from its first move to its result.</summary>
public sealed class PlayPage : PageHandler, IHotKeyOwner, IGoalsMetEvent
{
    private const int FewMoves = 5;

    private readonly Landscape _landscape = new(Land.OfLevel(1).Landscape);
    private readonly SectionCover _sectionCover = new(Land.OfLevel(1).Landscape);
    private readonly Mascot _mascot = new();
    private readonly PlayHud _hud = new();
    private readonly BoosterMaskHandler _boosterMask;
    private readonly TapToSkip _tapToSkip = new();
    private readonly Focus _buttonFocus = new("focus", () => !PopupManager.IsChanging) { Enabled = false };
    private readonly CustomPlayGameView _view;
    private readonly LevelStart _start;
    private readonly LevelEnd _end;
    private readonly LevelCheats _cheats;
    private CustomPlayGameController? _session;
    private TouchHandler? _touches;
    private int _level;
    private LevelResult? _win;

    private PlayPage()
    {
        _view = new(_hud);
        _boosterMask = new(_view, _hud.Boosters, _buttonFocus);
        _start = new(_view, _hud);
        _end = new(_view, _tapToSkip, session => session == _session);
        _cheats = new(() => _session, () => _level);
        _hud.StarPressed += stars => _cheats.OnPointerDownStar(_view.Stars, stars);
        _view.Ended += End;
        _view.Blasted += _mascot.Cheer;
        _view.Scrolling += () => _sectionCover.Open(_view.GetVisibleRange());
        _view.LayoutChanged += Arrange;
        _hud.Bottom.Add(_buttonFocus);
        // Boosters can't be used while pieces are matching and falling, because they would hit other pieces than the player has chosen.
        _hud.Boosters.IsOpen = () => _touches is { IsOpen: true, IsUsingBooster: false };
        _hud.Boosters.Changed += OnBoosterChanged;
        _hud.Settings.Quit += () => Quit().Forget();
    }

    /// <summary>Keys that only testers can use.</summary>
    IEnumerable<HotKeyBinding> IHotKeyOwner.HotKeys => Define.IsTesting ? _cheats.HotKeys : [];

    private Theme Theme => ThemeHelper.GetTheme(_level);

    /// <summary>The player has made no move and used no booster. Leaving now costs nothing.</summary>
    private bool IsUntouched => _session is { UsedMove: 0 } && !_start.HasUsedBoosters && !_hud.Boosters.HasUsedBoosters;

    /// <summary>The level is won or lost, and its result popups are in charge.</summary>
    private bool IsOver => _win is not null || _session?.GetCurrentStateIndex() is GameStateIndex.FAIL;

    /// <summary>The keyboard controls the boosters or the open settings, not the board.</summary>
    private bool IsOnButtons => _hud.Settings.IsSettingOn ? PopupManager.CurrentPopup is null : _touches is { IsOpen: true, IsOnBoosters: true };

    public static Thing Build()
    {
        var page = new PlayPage();
        return new("PlayPage", page)
        {
            page._landscape.Thing,
            page._sectionCover,
            page._mascot.Thing,
            new Thing("Board", page._view),
            page._hud.Thing,
            page._hud.Warning,
            page._boosterMask,
            page._tapToSkip,
        };
    }

    public override void OnEscape()
    {
        if (ScreenLock.IsLock || ScreenMultiLock.IsLock) return;
        if (_tapToSkip.Thing.Active) _tapToSkip.Skip();
        else if (_hud.Boosters.Selected is not null) _hud.Boosters.Select(null);
        else _hud.Settings.OnClickSettingButton();
    }

    protected override void OnEnabled() => World.App.Quitting += OnQuit;

    protected override void OnDisabled() => World.App.Quitting -= OnQuit;

    protected override void OnWillEnter(object? param) =>
        LoadLevel((param as PlayPageParam)?.OneBasedLevelIndex ?? 1, (param as PlayPageParam)?.UseFixedDifficulty ?? 0);

    protected override void OnDidEnter(object? param) => StartLevel(param as PlayPageParam ?? new(1));

    protected override void OnWillLeave() => World.Sounds.StopBGM(useFade: false);

    protected override void OnDidLeave() => CloseLevel();

    protected override void OnDestroyed() => CloseLevel();

    protected override void OnUpdate()
    {
        if (_session is not { } session || !session.CanPlay()) return;
        session.Update();
        SceneryClock.IsBoardBusy = session.GetCurrentStateIndex() == GameStateIndex.PLAY;
        ShowMood(session);
        _mascot.IsTeaching = _view.Layout.SpeechBubble is not null && TutorialPopup.IsProcessingTutorial;
        _mascot.IsInFront = _mascot.IsTeaching && TutorialPopup.GetCurrentTutorialInfo() is not null;
        _touches?.Update();
        if (_buttonFocus.Enabled == IsOnButtons) return;
        // Remembers the focused booster, so that it has the focus again after a popup.
        if (!IsOnButtons) _buttonFocus.FirstButton = _touches is { IsOnBoosters: true } ? _buttonFocus.Button : null;
        _buttonFocus.Enabled = IsOnButtons;
        if (_touches is { IsOpen: true } && IsOnButtons) _buttonFocus.Enter();
    }

    private void Arrange()
    {
        _view.Layout.Mascot.PutInWorld(_mascot.Thing);
        _sectionCover.Open(_view.GetVisibleRange());
    }

    private void ShowMood(CustomPlayGameController session)
    {
        if (session.GetCurrentStateIndex() == GameStateIndex.FAIL) _mascot.LookSad();
        else if (_win is null && session.GetAllowedMove() <= FewMoves) _mascot.Worry();
        else _mascot.ResetMood();
    }

    /// <summary>Opens the level, or level 1 if the level doesn't exist.</summary>
    private void LoadLevel(int level, int fixedDifficulty)
    {
        CloseLevel();
        _win = null;
        _level = LevelFiles.Read(level) is null ? 1 : level;
        _landscape.Show(Land.OfLevel(_level).Landscape);
        _session = LevelSession.Open(_level, _view, fixedDifficulty);
        if (_session is null)
        {
            _view.ClearAll();
            Navigation.ShowDamagedLevelNotice();
            return;
        }

        _sectionCover.Show(Land.OfLevel(_level).Landscape, _session);
        _view.PlaceBoard();
        Arrange();
        _view.OpenHud(_level);
        _touches = new(_view, _session, _hud.Boosters);
    }

    private void StartLevel(PlayPageParam param)
    {
        if (_session is null) return; // the level can't be opened, so it doesn't start and costs no life
        World.Sounds.PlayBGM("bgm_play");
        LevelJournal.Current.Begin(_level);
        _session.SubjectManager.SubscribeSubjectSpecific<IGoalsMetEvent>(this);
        EventCounter.Follow(_session);
        LogHelper.OnStartGame(_level, _session, _view.Stars);
        _start.Begin(_session, _level, param);
    }

    private void CloseLevel()
    {
        LevelJournal.Current.Leave();
        LogHelper.OnEndGame();
        SceneryClock.IsBoardBusy = false;
        StopInput();
        var session = _session;
        _session = null; // cleared first, because code that waits for the end of the session continues immediately
        session?.DestroySelf();
        if (_view.IsLive) _view.ClearAll();
    }

    /// <summary>Stops taking input for the board.</summary>
    private void StopInput()
    {
        _touches?.Close();
        _touches = null;
    }

    // Closing the window counts as leaving the level, except before the first move, and while a lost level can still be continued.
    // Not done in OnDestroyed, because the player's data has already been stored by then.
    private void OnQuit()
    {
        if (IsUntouched || IsOver) LevelJournal.Current.CancelLevel();
        LevelJournal.Current.Leave();
    }

    // Books the win before anything else can fail. Every win earns a star, and bonus time may add more.
    void IGoalsMetEvent.OnGoalsMet()
    {
        if (_session is { } session)
            _win = LevelJournal.Current.Win(_level, Math.Max(1, session.CountStars(_view.Stars)), session.GetAllowedMove());
    }

    private void End(bool isWin, bool isForced)
    {
        if (_session is not { } session) return;
        _hud.Boosters.Deselect();
        _hud.Settings.UpdateSettingsButtons(false);
        if (isWin) StopInput();
        var reason = isWin ? GameEndReason.WIN : session.DidTimeBombExploded() ? GameEndReason.TIME_BOMB : GameEndReason.MOVE;
        _end.Show(new(new(_level), session, _view.Stars, reason) { IsForced = isForced, WinResult = _win }).Forget();
    }

    private async Task Quit()
    {
        if (IsOver) return;
        var session = _session;
        if (IsUntouched) LevelJournal.Current.CancelLevel();
        else if (FailInfoHolder.LoseAnyIfLeaveGame && !await PlayExitPopup.Kind.Queue(_level)) return;
        var isDecided = IsOver && !LevelJournal.Current.IsInLevel; // won or lost for certain; the result popups decide what follows
        if (session is not null && session == _session && !isDecided) Navigation.ReturnToMap();
    }

    private void OnBoosterChanged()
    {
        _touches?.ClearSelectedTile();
        if (_hud.Boosters.Selected is { } booster && !TutorialPopup.IsProcessingTutorial) _boosterMask.Setup(booster, Theme);
        else _boosterMask.Hide();
    }
}
