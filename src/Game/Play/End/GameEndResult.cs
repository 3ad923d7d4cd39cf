namespace Custom;

/// <summary>Result of a level.</summary>
/// <param name="PlayPageParam">Parameters the level was opened with.</param>
/// <param name="Session">The attempt at the level, with the final state of its goals.</param>
/// <param name="StarScores">Scores that earn the stars.</param>
public sealed record GameEndResult(PlayPageParam PlayPageParam, CustomPlayGameController Session, IReadOnlyList<int> StarScores, GameEndReason EndReason)
{
    public int Level => PlayPageParam.OneBasedLevelIndex;

    /// <summary>The level is lost because no move is possible, even after shuffling. The player can't continue it.</summary>
    public bool IsForced { get; init; }

    /// <summary>Rewards of a win, already booked. Null if the level is lost.</summary>
    public LevelResult? WinResult { get; init; }

    /// <summary>The player has just refused a bundle that would have paid for more moves. <see cref="FailPopup"/> then offers no help.</summary>
    public bool HasRefusedBundle { get; set; }

    public bool IsFirstClear => WinResult is { IsFirstWin: true };

    /// <summary>Remaining moves before bonus time turned them into points.</summary>
    public int RemainMove { get; } = Session.GetAllowedMove();

    /// <summary>An alarm clock ended the level while moves were left. Continuing adds moves to the clocks' countdowns, not to the level.</summary>
    public bool NeedsSnoozeOnly => EndReason == GameEndReason.TIME_BOMB && RemainMove > 0;

    public int Score => Session.Score;

    /// <summary>The level might have been won with a few more moves.</summary>
    public bool WasClose => Session.Missions.TrueForAll(goal => goal is null
        || goal.GetRemainCount(Session) <= Math.Min(Math.Max(2, goal.InitialGoalCount / 5), goal.InitialGoalCount - 1));

    /// <summary>Stars shown to the player. Every win has at least one, however low the score.</summary>
    public int Stars => WinResult?.Stars ?? CalculateGrade();

    /// <summary>Counts the stars earned by the score alone.</summary>
    public int CalculateGrade() => Session.CountStars(StarScores);
}
