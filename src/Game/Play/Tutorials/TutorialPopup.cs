namespace Custom;

/// <param name="Type">Whether to show the tutorial in the level, or the one before the level starts.</param>
/// <param name="Boosters">Booster buttons that the tutorial can refer to.</param>
public sealed record TutorialPopupParameter(int LevelIndex, Tutorial.Type Type, IBoosterButtons Boosters)
{
    /// <summary>The board; null before the level.</summary>
    public CustomPlayGameView? View { get; init; }

    /// <summary>Things that show the goals, for steps that explain them.</summary>
    public IReadOnlyList<Thing> Goals { get; init; } = [];
}

/// <summary>
/// Runs a tutorial over the level, or over the popup before it. The player makes the shown moves on the real board, where nothing
/// else can be touched. A player who leaves before the end gets the tutorial again.
/// </summary>
public sealed class TutorialPopup : BasePopupHandler<TutorialPopupParameter>
{
    public static readonly PopupKind<TutorialPopupParameter, object> Kind = new(nameof(TutorialPopup), () => new TutorialPopup());

    private const float MaxSecondsToStart = 1; // longest wait for the board to start moving, because a booster's animation comes first
    private const float ResultSeconds = 0.7f; // time to see the result of a move

    private readonly TextButton _getGame = new(
        ButtonStyle.Blue.Small, "<sprite=0> Get my game", Box.Bottom(290, 62, y: 6), () => CloudSave.RestoreGame().Forget())
    {
        Pictures = [World.Current.Pictures["cloud_get"]],
    };

    private TutorialPopupParameter? _param;
    private IPlayGameController? _session;
    private TutorialInfo? _info; // current step while it waits for the player, otherwise null
    private TutorialStep? _step;
    private bool _isDone; // the player has ended the current step with a click, or by selecting a booster
    private bool _isSkipped; // the player has skipped the rest of the tutorial

    private TutorialPopup() : base(null)
    {
        _getGame.Thing.Add(new SortGroup { Order = 1 }); // in front of the darkened screen
        _getGame.Thing.Active = false;
        Body.Add(new Footer(_getGame.Thing));
    }

    /// <summary>A tutorial is the topmost popup.</summary>
    public static bool IsProcessingTutorial => Current is not null;

    /// <summary>Touches reach the parts of the page that the current step shows, unless any click ends the step.</summary>
    public override bool AllowsPageInput => _info is { TakesAnyClick: false };

    private static TutorialPopup? Current => PopupManager.CurrentPopup as TutorialPopup;

    private bool IsStill => _session is null || _session.GetCurrentStateIndex() == GameStateIndex.READY;

    /// <summary>A move made in the tutorial has won or lost the level. The result is shown after the tutorial has closed.</summary>
    private bool IsOver => _session?.GetCurrentStateIndex() is GameStateIndex.SUCCESS or GameStateIndex.FAIL;

    /// <summary>Returns the step that waits for the player; null without a tutorial or between two steps.</summary>
    public static TutorialInfo? GetCurrentTutorialInfo() => Current?._info;

    /// <summary>Whether the current step asks for the tile. Always true without a tutorial.</summary>
    public static bool CanSelectTile(Tile tile) => Current is null || Current.AsksFor(tile);

    /// <summary>Whether the current step asks for both tiles. Always true without a tutorial.</summary>
    public static bool CanSwapTile(Tile a, Tile b) => Current is null || Current.AsksFor(a) && Current.AsksFor(b);

    /// <summary>Called when the player has selected a tile. Ends the current step if it only asks for that.</summary>
    public static void OnOneTileInput(Tile tile)
    {
        if (Current is { _info.ContinueTrigger: TutorialTrigger.SWITCH_READY } tutorial && tutorial.AsksFor(tile)) tutorial._isDone = true;
    }

    protected override void OnOpen(TutorialPopupParameter param)
    {
        _param = param;
        _param.Boosters.Changed += OnBoosterChanged;
        _session = _param.View?.Controller;
        _session?.LockCascade(); // new pieces get no color that makes a match, so that the board stays as the tutorial expects it
        if (_param.View is { } view) view.LayoutChanged += ShowStep;
    }

    protected override void OnOpened()
    {
        if (_param is not null && TutorialManager.GetTutorial(_param.LevelIndex, _param.Type) is { } tutorial) Run(tutorial, _param).Forget();
        else Close();
    }

    protected override void OnUpdate()
    {
        _getGame.Thing.Active = _session is not null && CloudSave.CanRestoreGame;
        Focus.Enabled = _info is not null && Focus.FirstButton is not null; // without a button to focus, the keyboard controls the board
        if (_session is { CancellationToken.IsCancellationRequested: true }) Close();
    }

    protected override void OnWillLeave()
    {
        _info = null;
        _session?.UnlockCascade();
        if (_param is null) return;
        _param.Boosters.Changed -= OnBoosterChanged;
        if (_param.View is { } view) view.LayoutChanged -= ShowStep;
    }

    private async Task Run(Tutorial tutorial, TutorialPopupParameter param)
    {
        if (param.View is { } view) await Wait.Until(() => view.HasFallenIn, WhileLive); // the board is empty until the first pieces have fallen in
        foreach (var info in tutorial.InfoList)
        {
            await WaitUntilStill();
            if (IsOver) break;
            if (!Enum.IsDefined(info.ContinueTrigger))
            {
                Debugger.Error("Unknown continue trigger!!");
                continue;
            }

            info.OnPhaseEnter?.Invoke();
            (_info, _isDone) = (info, false);
            ShowStep();
            await Wait.Until(() => !IsStill || _isDone, WhileLive); // until the player has done what the step shows
            _info = null;
            _step?.Leave();
            _step = null;
            info.OnPhaseExit?.Invoke();
            if (_isSkipped) break;
            if (info.ContinueTrigger is TutorialTrigger.SWAP or TutorialTrigger.USE_BOOSTER) await WaitUntilMoving();
        }

        TutorialManager.SetTutorialCleared(tutorial);
        Close();
    }

    // Shows the current step. Called again when the layout changes, because everything has moved.
    private void ShowStep()
    {
        if (_info is not { } info || _param is not { } param) return;
        _step?.Thing.Destroy();
        _step = new(Body, info, param, () => _isDone = true, () => _isDone = _isSkipped = true);
        Focus.FirstButton = _step.Thing.FindBelow<Button>();
    }

    private async Task WaitUntilStill()
    {
        if (IsStill) return;
        await Wait.Until(() => IsStill || IsOver, WhileLive);
        await Wait.Seconds(ResultSeconds, WhileLive);
    }

    private async Task WaitUntilMoving()
    {
        var latest = Clock.Now + MaxSecondsToStart;
        await Wait.Until(() => !IsStill || Clock.Now > latest, WhileLive);
    }

    private void OnBoosterChanged() => _isDone |= _info is { AsksForBooster: true } or { BoosterMasks.Count: 0 };

    private bool AsksFor(Tile tile) => _info?.RequiredMove is var (from, to) && new Cell(tile.X, tile.Y) is var cell && (cell == from || cell == to);
}
