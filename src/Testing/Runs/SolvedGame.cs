namespace VelModule.Probeboard;

/// <summary>Plays a level with the solver. All measurements of levels use this class.</summary>
public static class SolvedGame
{
    private const int MaxBonusFrames = 10_000;

    /// <summary>Plays the whole level without pauses.</summary>
    /// <param name="session">A loaded level that hasn't started.</param>
    /// <param name="played">Called after the last move, before bonus time changes the board.</param>
    public static SolverResult Play(CustomPlayGameController session, ISolver player, Action<SolverResult>? played = null)
    {
        session.StartGame();
        // doesn't block: without a view to wait for, the task is already complete
        var result = player.StartSolver(session).GetAwaiter().GetResult();
        played?.Invoke(result);
        if (result.IsCleared) PlayBonusTime(session);
        return result;
    }

    /// <summary>Returns the stars that a won level will have after bonus time. Simulates it on a copy of the board.</summary>
    public static int CountStarsAfterBonusTime(CustomPlayGameController session)
    {
        using var copy = (CustomPlayGameController)session.Clone();
        PlayBonusTime(copy);
        return CountStars(copy);
    }

    public static int CountStars(CustomPlayGameController session) =>
        session.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)?.Parameter.Scores?.Count(score => session.Score >= score) ?? 0;

    /// <summary>Goals that weren't reached, with the missing count. Uses the designers' names.</summary>
    public static IReadOnlyList<(string Name, int Count)> LeftMissions(PlayGameController session) =>
    [
        .. from goal in session.Missions.OfType<Mission>()
           let missing = goal.GetRemainCount(session)
           where missing > 0
           select (GoalNames.Of(goal).Replace(",", ""), missing), // removes commas, because they separate the goals in the tables
    ];

    // Plays the bonus time after a win, in which remaining moves become points and can add several stars.
    private static void PlayBonusTime(CustomPlayGameController session)
    {
        session.StartBonusTime();
        for (var frame = 0; frame < MaxBonusFrames && session.GetCurrentStateIndex() == GameStateIndex.BONUS; frame++) session.Update();
    }
}
