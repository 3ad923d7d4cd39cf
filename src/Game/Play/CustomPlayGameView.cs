namespace Custom;

/// <summary>The board of this game with all that is shown around it.</summary>
public sealed partial class CustomPlayGameView(PlayHud hud) : PlayGameView, ILastMovesEvent, IWinStreakEvent
{
    private Vector2 _screen; // for which everything stands

    /// <summary>The level has ended: won or lost, and whether something other than the last move has ended it.</summary>
    public event Action<bool, bool>? Ended;

    /// <summary>Something large has gone off, or one thing after another.</summary>
    public event Action? Blasted;

    /// <summary>Another part of a high board is about to be shown.</summary>
    public event Action? Scrolls;

    /// <summary>Everything stands elsewhere: the window has got another shape.</summary>
    public event Action? Arranged;

    /// <summary>Where everything stands.</summary>
    public PlayLayout Layout { get; private set; } = PlayLayout.Upright;

    /// <summary>Where the board stands, and comes back to when it has been shaken.</summary>
    public Vector2 Home
    {
        get;
        set
        {
            field = value;
            ResetUIPosition();
        }
    }

    /// <summary>Its number, if it is one of the road.</summary>
    public int? Level { get; set; }

    /// <summary>The scores that light the stars. Some levels have fewer than three.</summary>
    public IReadOnlyList<int> Stars { get; private set; } = [];

    public override void Initialize(IPlayGameController controller)
    {
        hud.Goals.Clear();
        base.Initialize(controller);
        controller.SubjectManager.SubscribeSubjectSpecific<ILastMovesEvent>(this);
        controller.SubjectManager.SubscribeSubjectSpecific<IWinStreakEvent>(this);
    }

    /// <summary>Puts the loaded board, and all that stands around it, where the window has room for them.</summary>
    public void PlaceBoard()
    {
        _screen = World.Screen;
        var before = Layout;
        Layout = PlayLayout.Of(_screen);
        var board = Layout.Board.Fit(ShownSize);
        Thing.Scale = new(board.Scale / Picture.PerWorldUnit);
        Home = board.Place / Picture.PerWorldUnit;
        if (Layout != before) Arranged?.Invoke();
    }

    /// <summary>Where the shown part of the board ends, in the world.</summary>
    public (float Top, float Bottom) GetWindow() => (Home.Y + Thing.Scale.Y * ShownEnds.Top, Home.Y + Thing.Scale.Y * ShownEnds.Bottom);

    /// <summary>Fills the panel when the level has been loaded.</summary>
    public void OpenHud(int level)
    {
        var scores = Controller.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE);
        Stars = [.. Enumerable.Range(1, Controller.Initializer.ScoreCount).Select(star => scores?.GetScore(star) ?? 0).Where(score => score > 0)];
        hud.Open(level, Stars);
        hud.MovesLeft.Show(Controller.GetAllowedMove());
    }

    /// <summary>The player has got some more, and maybe bought tools with them.</summary>
    /// <param name="moves">None if the alarm clocks have got them.</param>
    public void WelcomeMoves(int moves)
    {
        hud.Boosters.Select(null);
        if (moves == 0) return;
        hud.MovesLeft.Expect(moves);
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
        if (Controller.GetCurrentStateIndex() == GameStateIndex.PLAY) hud.Warning.Hide(); // the next move: they are fewer now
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

    /// <summary>They come on a cloud, as soon as nothing hides it.</summary>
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

    // A shake that is cut short leaves things anywhere.
    private void ResetUIPosition()
    {
        foreach (var thing in (ReadOnlySpan<Thing>)[Thing, hud.Top, hud.Bottom]) World.Motions.Stop(thing);
        Thing.Position = Home;
        hud.Arrange(Layout);
    }
}
