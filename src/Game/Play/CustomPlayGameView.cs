namespace Custom;

/// <summary>The board of this game with all that is shown around it.</summary>
public sealed class CustomPlayGameView(PlayHud hud) : PlayGameView
{
    private int _shownMoves = -1;

    /// <summary>The level has ended: won or lost.</summary>
    public event Action<bool>? Ended;

    /// <summary>The scores that light the stars.</summary>
    public IReadOnlyList<int> Stars { get; private set; } = [0];

    public override void OnCreateMission(Mission mission)
    {
        MissionParent = hud.AddGoal();
        base.OnCreateMission(mission);
    }

    public override void OnChangeScore(int score, int addedScore, IReadOnlyList<Tile>? tiles, Entity? entity) => hud.ShowScore(score, Stars);

    public override void OnGameEnd(bool isWin, int score, bool isForced) => Ended?.Invoke(isWin);

    public void OpenHud(int level)
    {
        var scores = Controller.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE);
        Stars = [.. Enumerable.Range(1, Controller.Initializer.ScoreCount).Select(star => scores?.GetScore(star) ?? 0)];
        hud.Open(level, Stars);
    }

    public override void AfterGameUpdate()
    {
        base.AfterGameUpdate();
        var moves = Controller.GetAllowedMove();
        if (moves == _shownMoves) return;
        _shownMoves = moves;
        hud.ShowMoves(moves);
    }
}
