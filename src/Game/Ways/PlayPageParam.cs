namespace Custom;

/// <summary>What the play page opens.</summary>
/// <param name="OneBasedLevelIndex">The number of the level.</param>
/// <param name="ReadyBoosters">It starts with these. They are paid for when it does.</param>
public sealed record PlayPageParam(int OneBasedLevelIndex, params IReadOnlyList<BoosterInfo> ReadyBoosters)
{
    /// <summary>Those that cost nothing when the player set out, also when their time ends on the way or in a lesson.</summary>
    public IReadOnlyList<BoosterInfo> FreeBoosters { get; } = [.. ReadyBoosters.Where(booster => booster.IsInfinite)];

    /// <summary>Testers may say how hard it is: 1, 2 or 3. 0: as the player's last tries ask for.</summary>
    public int UseFixedDifficulty { get; init; }

    /// <summary>Testers only look at the level: nothing is taught or given there.</summary>
    public bool IsScreenShot { get; init; }
}
