namespace VelModule.Probeboard;

/// <summary>The one way in which levels are played to measure them.</summary>
public static class SolvedGame
{
    private const int LongestBonusTime = 10_000; // frames

    /// <summary>To its end, as fast as it can.</summary>
    /// <param name="session">A level that is loaded.</param>
    /// <param name="player">Who plays.</param>
    /// <param name="played">Told when the last move is made, before bonus time changes the board.</param>
    public static SolverResult Play(CustomPlayGameController session, ISolver player, Action<SolverResult>? played = null)
    {
        session.StartGame();
        var result = player.StartSolver(session).GetAwaiter().GetResult(); // without a view nothing waits
        played?.Invoke(result);
        if (result.IsCleared) SpendMoves(session);
        return result;
    }

    /// <summary>The stars that a won level will have after bonus time, which goes on unseen. The board itself stays as it is.</summary>
    public static int CountStarsToCome(CustomPlayGameController session)
    {
        using var copy = (CustomPlayGameController)session.Clone();
        SpendMoves(copy);
        return CountStars(copy);
    }

    public static int CountStars(CustomPlayGameController session) =>
        session.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)?.Parameter.Scores?.Count(score => session.Score >= score) ?? 0;

    /// <summary>The goals that aren't reached, as designers call them, with what is missing.</summary>
    public static IReadOnlyList<(string Name, int Count)> LeftMissions(PlayGameController session) =>
    [
        .. from goal in session.Missions.OfType<Mission>()
           let missing = goal.GetRemainCount(session)
           where missing > 0
           select (GoalNames.Of(goal).Replace(",", ""), missing), // in tables a comma parts them
    ];

    // The moves that are left are worth more than a star.
    private static void SpendMoves(CustomPlayGameController session)
    {
        session.StartBonusTime();
        for (var frame = 0; frame < LongestBonusTime && session.GetCurrentStateIndex() == GameStateIndex.BONUS; frame++) session.Update();
    }
}
