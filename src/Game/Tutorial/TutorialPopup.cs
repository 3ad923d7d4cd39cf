namespace Custom;

/// <param name="LevelIndex">The number of the level.</param>
/// <param name="Type">Which of its lessons.</param>
/// <param name="View">The board.</param>
/// <param name="Hud">What is around it.</param>
public sealed record TutorialPopupParameter(int LevelIndex, Tutorial.Type Type, CustomPlayGameView View, PlayHud Hud);

/// <summary>
/// Shows a lesson over the level in play. The player does what the hand shows, with the real fruits: nothing else can be touched
/// meanwhile. Who leaves before the end gets the lesson again.
/// </summary>
public sealed class TutorialPopup : BasePopupHandler
{
    public static readonly PopupKind<TutorialPopupParameter, object> Kind = new(nameof(TutorialPopup), () => new TutorialPopup());

    private const float MostSecondsToBegin = 1; // a booster is seen at work before the board moves
    private const float SecondsToSee = 0.7f; // what has come of a move

    private TutorialPopupParameter? _place;
    private IPlayGameController? _session;
    private TutorialInfo? _info; // the player's turn
    private PlayBoosterInfo? _booster; // in the player's hand when it began
    private bool _isClicked;

    private TutorialPopup() : base(null) => Thing.Add(new Button(GoOn));

    /// <summary>A lesson lies on top.</summary>
    public static bool IsProcessingTutorial => Current is not null;

    /// <summary>Touches get through to what the step shows.</summary>
    public override bool LetsPlay => _info is { ContinueTrigger: not TutorialTrigger.CLICK_CONTINUE };

    private static TutorialPopup? Current => PopupManager.CurrentPopup as TutorialPopup;

    private bool IsStill => _session?.GetCurrentStateIndex() == GameStateIndex.READY;

    // Nothing but what the step shows was open to the player.
    private bool HasActed => !IsStill || _place?.Hud.Boosters.Selected != _booster;

    /// <summary>The step that waits for the player.</summary>
    public static TutorialInfo? GetCurrentTutorialInfo() => Current?._info;

    /// <summary>Without a lesson, everything. Otherwise what the hand shows.</summary>
    public static bool CanSelectTile(Tile tile) => Current is null || Current.Demands(tile);

    /// <inheritdoc cref="CanSelectTile"/>
    public static bool CanSwapTile(Tile a, Tile b) => Current is null || Current.Demands(a) && Current.Demands(b);

    protected override void OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        _place = param as TutorialPopupParameter;
        _session = _place?.View.Controller;
        _session?.LockCascade(); // so that the board stays as the lesson has planned it
    }

    protected override void OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        if (_place is not null && TutorialManager.GetTutorial(_place.LevelIndex, _place.Type) is { } tutorial) Teach(tutorial, _place).Forget();
        else Close();
    }

    protected override void OnUpdate()
    {
        if (_session is { CancellationToken.IsCancellationRequested: true }) Close();
    }

    protected override void OnWillLeave()
    {
        _info = null;
        _session?.UnlockCascade();
        _place?.Hud.Boosters.Select(null);
    }

    private async Task Teach(Tutorial tutorial, TutorialPopupParameter place)
    {
        foreach (var info in tutorial.InfoList)
        {
            await Wait.Until(() => IsStill, WhileLive);
            var step = new TutorialStep(Body, info, place.View, place.Hud, GoOn);
            (_info, _booster, _isClicked) = (info, place.Hud.Boosters.Selected, false);
            await Wait.Until(() => HasActed || _isClicked, WhileLive);
            _info = null;
            step.Leave();
            if (!_isClicked && place.Hud.Boosters.Selected is null && info != tutorial.InfoList[^1]) await UntilSeen();
        }

        TutorialManager.SetTutorialCleared(tutorial);
        Close();
    }

    private void GoOn() => _isClicked |= _info is { ContinueTrigger: TutorialTrigger.CLICK_CONTINUE };

    private async Task UntilSeen()
    {
        var latest = Clock.Now + MostSecondsToBegin;
        await Wait.Until(() => !IsStill || Clock.Now > latest, WhileLive);
        await Wait.Until(() => IsStill, WhileLive);
        await Wait.Seconds(SecondsToSee, WhileLive);
    }

    private bool Demands(Tile tile) => _info?.Demand is var (from, to) && new Cell(tile.X, tile.Y) is var cell && (cell == from || cell == to);
}
