namespace Custom;

/// <summary>The board and the displays around it.</summary>
public sealed partial class CustomPlayGameView(PlayHud hud) : PlayGameView, ILastMovesEvent, IWinStreakEvent
{
    private Vector2 _screen; // screen size of the current layout

    /// <summary>Raised when the level has ended. Arguments: whether it is won, and whether it is lost because no move is possible.</summary>
    public event Action<bool, bool>? Ended;

    /// <summary>Raised after a large blast or a combo.</summary>
    public event Action? Blasted;

    /// <summary>Raised before the camera moves to the next section of the board.</summary>
    public event Action? Scrolling;

    /// <summary>Raised when the layout has changed with the shape of the window.</summary>
    public event Action? LayoutChanged;

    public PlayLayout Layout { get; private set; } = PlayLayout.Portrait;

    /// <summary>Position of the board in the world. The board returns to this position after a shake.</summary>
    public Vector2 BoardPosition
    {
        get;
        set
        {
            field = value;
            ResetUIPosition();
        }
    }

    /// <summary>Number of the level. Null for levels that are not part of the game, such as test runs by designers.</summary>
    public int? Level { get; set; }

    /// <summary>Scores that earn the stars. Some levels have fewer than three.</summary>
    public IReadOnlyList<int> Stars { get; private set; } = [];

    public override void Initialize(IPlayGameController controller)
    {
        hud.Goals.Clear();
        base.Initialize(controller);
        controller.SubjectManager.SubscribeSubjectSpecific<ILastMovesEvent>(this);
        controller.SubjectManager.SubscribeSubjectSpecific<IWinStreakEvent>(this);
    }

    /// <summary>Fits the board and the displays around it into the window.</summary>
    public void PlaceBoard()
    {
        _screen = World.Screen;
        var before = Layout;
        Layout = PlayLayout.Of(_screen);
        var board = Layout.Board.Fit(ShownSize);
        Thing.Scale = new(board.Scale / Picture.PerWorldUnit);
        BoardPosition = board.Place / Picture.PerWorldUnit;
        if (Layout != before) LayoutChanged?.Invoke();
    }

    /// <summary>Returns the top and bottom of the visible section of the board, in world coordinates.</summary>
    public (float Top, float Bottom) GetVisibleRange() => (BoardPosition.Y + Thing.Scale.Y * ShownEnds.Top, BoardPosition.Y + Thing.Scale.Y * ShownEnds.Bottom);

    /// <summary>Fills the displays. The level must be loaded.</summary>
    public void OpenHud(int level)
    {
        var scores = Controller.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE);
        Stars = [.. Enumerable.Range(1, Controller.Initializer.ScoreCount).Select(star => scores?.GetScore(star) ?? 0).Where(score => score > 0)];
        hud.Open(level, Stars);
        hud.MovesLeft.Show(Controller.GetAllowedMove());
    }

    /// <summary>Shows the moves that the player got to continue a lost level.</summary>
    /// <param name="moves">0 if the moves were added only to the countdowns of the alarm clocks on the board.</param>
    public void ShowAddedMoves(int moves)
    {
        hud.Boosters.Select(null);
        if (moves == 0) return;
        hud.MovesLeft.HoldBack(moves);
        hud.MovesLeft.FlyIn().Forget();
    }

    public override void ClearAll()
    {
        base.ClearAll();
        _addedScores.Clear();
        _blastScore = null;
    }

    public override void AfterGameUpdate()
    {
        base.AfterGameUpdate();
        AnimateAddedScores();
        // Hides the warning that few moves are left, because the player has moved and its number is outdated.
        if (Controller.GetCurrentStateIndex() == GameStateIndex.PLAY) hud.Warning.Hide();
    }

    protected override void OnUpdate()
    {
        if (World.Screen != _screen && TileViews.Count > 0) PlaceBoard();
    }

    protected override Picture? GetMaskSprite() =>
        Level is { } level && LevelFiles.ReadMask(level) is { } file ? PictureFile.Read($"mask of level {level}", file) : null;

    public override void OnChangeAllowedMove(int newAllowedMove) => hud.MovesLeft.Show(newAllowedMove);

    public override void OnGameEnd(bool isWin, int score, bool isForced) => Ended?.Invoke(isWin, isForced);

    public void OnLastMoves(int moves) => hud.Warning.ShowWarning();

    /// <summary>Brings the rewards of the winning streak on a cloud, after all popups have closed.</summary>
    public async Task OnCreateWinStreakReward(WinStreakBoosterInfo info)
    {
        await LynxwoodUtility.WaitPopupClosed(Controller.CancellationToken);
        await new WinStreakAnimator(this, info).Animate(hud.MovesLeft.Thing.WorldPosition);
    }

    public override void ShakeBoard()
    {
        ResetUIPosition();
        Thing.Shake(0.17f, 0.25f, vibrations: 15).With(Ease.OutCirc);
    }

    public override void ShakeBoardAndUI()
    {
        ResetUIPosition();
        Thing.Shake(0.2f, 0.5f, vibrations: 25).With(Ease.OutCirc);
        hud.Top.Shake(7, 0.5f, vibrations: 25).With(Ease.OutCirc);
        hud.Bottom.Shake(7, 0.5f, vibrations: 25).With(Ease.OutCirc);
    }

    // Ends all shakes. A shake that is stopped halfway leaves things out of place, so they are placed again.
    private void ResetUIPosition()
    {
        foreach (var thing in (ReadOnlySpan<Thing>)[Thing, hud.Top, hud.Bottom]) World.Motions.Stop(thing);
        Thing.Position = BoardPosition;
        hud.Arrange(Layout);
    }
}
