namespace Custom;

/// <param name="LevelIndex">The number of the level.</param>
/// <param name="Type">Which of its lessons.</param>
/// <param name="Boosters">What the player can choose there.</param>
public sealed record TutorialPopupParameter(int LevelIndex, Tutorial.Type Type, IBoosterButtons Boosters)
{
    /// <summary>The board, if the level is in play.</summary>
    public CustomPlayGameView? View { get; init; }

    /// <summary>What tells of its goals.</summary>
    public IReadOnlyList<Thing> Goals { get; init; } = [];
}

/// <summary>
/// Shows a lesson over the level in play, or over the popup before it. The player does what the hand shows, with the real fruits:
/// nothing else can be touched meanwhile. Who leaves before the end gets the lesson again.
/// </summary>
public sealed class TutorialPopup : BasePopupHandler<TutorialPopupParameter>
{
    public static readonly PopupKind<TutorialPopupParameter, object> Kind = new(nameof(TutorialPopup), () => new TutorialPopup());

    private const float MostSecondsToBegin = 1; // a booster is seen at work before the board moves
    private const float SecondsToSee = 0.7f; // what has come of a move

    private readonly TextButton _getGame = new(ButtonStyle.Blue.Small, "<sprite=0> Get my game", Box.Bottom(290, 62, y: 6), () => CloudSave.GetGame().Forget())
    {
        Pictures = [World.Current.Pictures["cloud_get"]],
    };

    private TutorialPopupParameter? _place;
    private IPlayGameController? _session;
    private TutorialInfo? _info; // the player's turn
    private TutorialStep? _step;
    private bool _isDone; // the step: the player has clicked, or chosen a booster
    private bool _isSkipped; // with all that comes after it

    private TutorialPopup() : base(null)
    {
        _getGame.Thing.Add(new SortGroup { Order = 1 }); // before the darkness
        _getGame.Thing.Active = false;
        Body.Add(new AtFoot(_getGame.Thing));
    }

    /// <summary>A lesson lies on top.</summary>
    public static bool IsProcessingTutorial => Current is not null;

    /// <summary>Touches get through to what the step shows.</summary>
    public override bool LetsPlay => _info is { TakesAnyClick: false };

    private static TutorialPopup? Current => PopupManager.CurrentPopup as TutorialPopup;

    private bool IsStill => _session is null || _session.GetCurrentStateIndex() == GameStateIndex.READY;

    /// <summary>A move of the lesson has won or lost the level: its end waits until the lesson has gone.</summary>
    private bool IsOver => _session?.GetCurrentStateIndex() is GameStateIndex.SUCCESS or GameStateIndex.FAIL;

    /// <summary>The step that waits for the player.</summary>
    public static TutorialInfo? GetCurrentTutorialInfo() => Current?._info;

    /// <summary>Without a lesson, everything. Otherwise what the hand shows.</summary>
    public static bool CanSelectTile(Tile tile) => Current is null || Current.Demands(tile);

    /// <inheritdoc cref="CanSelectTile"/>
    public static bool CanSwapTile(Tile a, Tile b) => Current is null || Current.Demands(a) && Current.Demands(b);

    /// <summary>The player has touched a tile that he may touch.</summary>
    public static void OnOneTileInput(Tile tile)
    {
        if (Current is { _info.ContinueTrigger: TutorialTrigger.SWITCH_READY } lesson && lesson.Demands(tile)) lesson._isDone = true;
    }

    protected override void OnOpen(TutorialPopupParameter place)
    {
        _place = place;
        _place.Boosters.Changed += OnBoosterChanged;
        _session = _place.View?.Controller;
        _session?.LockCascade(); // so that the board stays as the lesson has planned it
        if (_place.View is { } view) view.Arranged += ShowStep;
    }

    protected override void OnOpened()
    {
        if (_place is not null && TutorialManager.GetTutorial(_place.LevelIndex, _place.Type) is { } tutorial) Teach(tutorial, _place).Forget();
        else Close();
    }

    protected override void OnUpdate()
    {
        _getGame.Thing.Active = _session is not null && CloudSave.CanGetGame;
        Focus.Enabled = _info is not null && Focus.Entrance is not null; // otherwise the keys are meant for the board
        if (_session is { CancellationToken.IsCancellationRequested: true }) Close();
    }

    protected override void OnWillLeave()
    {
        _info = null;
        _session?.UnlockCascade();
        if (_place is null) return;
        _place.Boosters.Changed -= OnBoosterChanged;
        if (_place.View is { } view) view.Arranged -= ShowStep;
    }

    private async Task Teach(Tutorial tutorial, TutorialPopupParameter place)
    {
        if (place.View is { } view) await Wait.Until(() => view.HasRainedIn, WhileLive); // there is nothing to see before
        foreach (var info in tutorial.InfoList)
        {
            await UntilStill();
            if (IsOver) break;
            if (!Enum.IsDefined(info.ContinueTrigger))
            {
                Debugger.Error("Unknown continue trigger!!");
                continue;
            }

            info.OnPhaseEnter?.Invoke();
            (_info, _isDone) = (info, false);
            ShowStep();
            await Wait.Until(() => !IsStill || _isDone, WhileLive); // nothing but what the step shows was open to the player
            _info = null;
            _step?.Leave();
            _step = null;
            info.OnPhaseExit?.Invoke();
            if (_isSkipped) break;
            if (info.ContinueTrigger is TutorialTrigger.SWAP or TutorialTrigger.USE_BOOSTER) await UntilMoving();
        }

        TutorialManager.SetTutorialCleared(tutorial);
        Close();
    }

    // Anew when all that it lights stands elsewhere.
    private void ShowStep()
    {
        if (_info is not { } info || _place is not { } place) return;
        _step?.Thing.Destroy();
        _step = new(Body, info, place, () => _isDone = true, () => _isDone = _isSkipped = true);
        Focus.Entrance = _step.Thing.FindBelow<Button>();
    }

    private async Task UntilStill()
    {
        if (IsStill) return;
        await Wait.Until(() => IsStill || IsOver, WhileLive);
        await Wait.Seconds(SecondsToSee, WhileLive);
    }

    private async Task UntilMoving()
    {
        var latest = Clock.Now + MostSecondsToBegin;
        await Wait.Until(() => !IsStill || Clock.Now > latest, WhileLive);
    }

    private void OnBoosterChanged() => _isDone |= _info is { AsksForBooster: true } or { BoosterMasks.Count: 0 };

    private bool Demands(Tile tile) => _info?.Demand is var (from, to) && new Cell(tile.X, tile.Y) is var cell && (cell == from || cell == to);
}
