using VelModule.Core;
using VelModule.HotKeyView;

namespace Custom;

/// <summary>Runs one level after another, each from its first move to its result.</summary>
public sealed class PlayPage : PageHandler, IHotKeyOwner, IGoalsMetEvent
{
    private const int FewMoves = 5;

    private readonly Landscape _landscape = new(Land.OfLevel(1).Landscape);
    private readonly Curtain _curtain = new(Land.OfLevel(1).Landscape);
    private readonly Mascot _mascot = new();
    private readonly PlayHud _hud = new();
    private readonly BoosterMaskHandler _boosterMask;
    private readonly TapToSkip _tapToSkip = new();
    private readonly Focus _toolKeys = new("focus", () => !PopupManager.IsChanging) { Enabled = false };
    private readonly CustomPlayGameView _view;
    private readonly LevelStart _start;
    private readonly LevelEnd _end;
    private readonly LevelCheats _cheats;
    private CustomPlayGameController? _session;
    private TouchHandler? _touches;
    private int _level;
    private LevelResult? _won;

    private PlayPage()
    {
        _view = new(_hud);
        _boosterMask = new(_view, _hud.Boosters, _toolKeys);
        _start = new(_view, _hud);
        _end = new(_view, _tapToSkip, session => session == _session);
        _cheats = new(() => _session, () => _level);
        _hud.StarPressed += stars => _cheats.OnPointerDownStar(_view.Stars, stars);
        _view.Ended += End;
        _view.Blasted += _mascot.Cheer;
        _view.Scrolls += () => _curtain.Open(_view.GetWindow());
        _view.Arranged += Arrange;
        _hud.Bottom.Add(_toolKeys);
        // Where pieces join, a blow would hit what comes after them.
        _hud.Boosters.IsOpen = () => _touches is { IsOpen: true, IsUsingBooster: false };
        _hud.Boosters.Changed += OnBoosterChanged;
        _hud.Settings.Quit += () => Quit().Forget();
    }

    /// <summary>Players have none.</summary>
    IEnumerable<HotKeyBinding> IHotKeyOwner.HotKeys => Define.IsTesting ? _cheats.HotKeys : [];

    private Theme Theme => ThemeHelper.GetTheme(_level);

    /// <summary>No move was made, and no booster used: whoever leaves now loses nothing.</summary>
    private bool IsUntouched => _session is { UsedMove: 0, Score: 0 } && !_start.HasUsedBoosters;

    /// <summary>It is won or lost, and what comes of it leads on.</summary>
    private bool IsOver => _won is not null || _session?.GetCurrentStateIndex() is GameStateIndex.FAIL;

    /// <summary>The keys are meant for the tools.</summary>
    private bool IsAtTools => _hud.Settings.IsSettingOn ? PopupManager.CurrentPopup is null : _touches is { IsOpen: true, IsAtTools: true };

    /// <summary>Makes the page, with all that is on it.</summary>
    public static Thing Build()
    {
        var page = new PlayPage();
        return new("PlayPage", page)
        {
            page._landscape.Thing,
            page._curtain,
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

    protected override void OnDidLeave() => CloseLevel();

    protected override void OnDestroyed() => CloseLevel();

    protected override void OnUpdate()
    {
        if (_session is not { } session || !session.CanPlay()) return;
        session.Update();
        Beat.IsBoardBusy = session.GetCurrentStateIndex() == GameStateIndex.PLAY;
        ShowMood(session);
        _mascot.IsBefore = _view.Layout.Words is not null && TutorialPopup.GetCurrentTutorialInfo() is not null;
        _touches?.Update();
        if (_toolKeys.Enabled == IsAtTools) return;
        if (!IsAtTools) _toolKeys.Entrance = _touches is { IsAtTools: true } ? _toolKeys.Button : null; // a popup leads back to its tool
        _toolKeys.Enabled = IsAtTools;
        if (_touches is { IsOpen: true } && IsAtTools) _toolKeys.Enter();
    }

    private void Arrange()
    {
        _view.Layout.Mascot.PutInWorld(_mascot.Thing);
        _curtain.Open(_view.GetWindow());
    }

    private void ShowMood(CustomPlayGameController session)
    {
        if (session.GetCurrentStateIndex() == GameStateIndex.FAIL) _mascot.Droop();
        else if (_won is null && session.GetAllowedMove() <= FewMoves) _mascot.Worry();
        else _mascot.Rest();
    }

    /// <summary>Begins the road anew where it ends.</summary>
    private void LoadLevel(int level, int fixedDifficulty)
    {
        CloseLevel();
        _won = null;
        _level = LevelFiles.Read(level) is null ? 1 : level;
        _landscape.Show(Land.OfLevel(_level).Landscape);
        _session = LevelSession.Open(_level, _view, fixedDifficulty);
        if (_session is null)
        {
            _view.ClearAll();
            Ways.TellOfDamage();
            return;
        }

        _curtain.Show(Land.OfLevel(_level).Landscape, _session);
        _view.PlaceBoard();
        Arrange();
        _view.OpenHud(_level);
        _touches = new(_view, _session, _hud.Boosters);
    }

    private void StartLevel(PlayPageParam param)
    {
        if (_session is null) return; // it can't be opened, and costs nothing
        World.Sounds.PlayBGM("bgm_play");
        LevelJournal.Current.Begin(_level);
        _session.SubjectManager.SubscribeSubjectSpecific<IGoalsMetEvent>(this);
        EventCounter.Follow(_session);
        LogHelper.OnStartGame(_level, _session, _view.Stars);
        _start.Begin(_session, _level, param);
    }

    /// <summary>Ends all that still goes on in the level.</summary>
    private void CloseLevel()
    {
        LevelJournal.Current.Leave();
        LogHelper.OnEndGame();
        Beat.IsBoardBusy = false;
        LetGo();
        (var session, _session) = (_session, null); // before it ends: whoever waits for it goes on at once
        session?.DestroySelf();
        if (_view.IsLive) _view.ClearAll();
    }

    /// <summary>The player's hand has nothing more to do on the board.</summary>
    private void LetGo()
    {
        _touches?.Close();
        _touches = null;
    }

    // Who closes the window in a level has left it, unless it is lost and he hasn't given it up yet. When the page goes, all is stored already.
    private void OnQuit()
    {
        if (IsUntouched || IsOver) LevelJournal.Current.TakeBack();
        LevelJournal.Current.Leave();
    }

    // Whatever happens from here on. Every win earns a star, and bonus time may bring more.
    void IGoalsMetEvent.OnGoalsMet()
    {
        if (_session is { } session)
            _won = LevelJournal.Current.Win(_level, Math.Max(1, session.CountStars(_view.Stars)), session.GetAllowedMove());
    }

    private void End(bool isWin, bool isForced)
    {
        if (_session is not { } session) return;
        _hud.Boosters.PutBack();
        _hud.Settings.UpdateSettingsButtons(false);
        if (isWin) LetGo();
        var reason = isWin ? GameEndReason.WIN : session.DidTimeBombExploded() ? GameEndReason.TIME_BOMB : GameEndReason.MOVE;
        _end.Show(new(new(_level), session, _view.Stars, reason) { IsForced = isForced, Booked = _won }).Forget();
    }

    private async Task Quit()
    {
        if (IsOver) return;
        var session = _session;
        if (IsUntouched) LevelJournal.Current.TakeBack();
        else if (FailInfoHolder.LoseAnyIfLeaveGame && !await PlayExitPopup.Kind.Queue(_level) || session != _session) return;
        if (session is not null && !IsOver) Ways.ToMap();
    }

    private void OnBoosterChanged()
    {
        _touches?.ClearSelectedTile();
        if (_hud.Boosters.Selected is { } booster && !TutorialPopup.IsProcessingTutorial) _boosterMask.Setup(booster, Theme);
        else _boosterMask.Hide();
    }
}
