namespace Custom;

/// <summary>How a level went.</summary>
/// <param name="PlayPageParam">How it was opened.</param>
/// <param name="Session">Knows its goals as they ended.</param>
/// <param name="StarScores">Each earns a star.</param>
/// <param name="EndReason">What ended it.</param>
public sealed record GameEndResult(PlayPageParam PlayPageParam, CustomPlayGameController Session, IReadOnlyList<int> StarScores, GameEndReason EndReason)
{
    public int Level => PlayPageParam.OneBasedLevelIndex;

    /// <summary>Something other than the player's last move has ended it.</summary>
    public bool IsForced { get; init; }

    /// <summary>What a win has brought the player, who has it already. Null for a level that isn't won.</summary>
    public LevelResult? Booked { get; init; }

    /// <summary>The player has closed an offer since, and gets no other.</summary>
    public bool HasHadOffer { get; set; }

    /// <summary>It had never been won before.</summary>
    public bool IsFirstClear => Booked is { IsFirstWin: true };

    /// <summary>The moves left before bonus time turned them into points.</summary>
    public int RemainMove { get; } = Session.GetAllowedMove();

    /// <summary>An alarm clock has ended it before the moves did: whoever goes on gets more time for the clocks, and no moves.</summary>
    public bool NeedsTimeOnly => EndReason == GameEndReason.TIME_BOMB && RemainMove > 0;

    public int Score => Session.Score;

    /// <summary>A few more moves might have won it.</summary>
    public bool WasClose => Session.Missions.TrueForAll(goal => goal is null
        || goal.GetRemainCount(Session) <= Math.Min(Math.Max(2, goal.InitialGoalCount / 5), goal.InitialGoalCount - 1));

    /// <summary>The stars that the player sees: every win has one, however low its score is.</summary>
    public int Stars => Booked?.Stars ?? CalculateGrade();

    /// <summary>The stars that its score has earned.</summary>
    public int CalculateGrade() => Session.CountStars(StarScores);
}
