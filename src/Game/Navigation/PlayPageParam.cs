namespace Custom;

/// <summary>Parameters for opening a level on the play page.</summary>
/// <param name="OneBasedLevelIndex">Number of the level, from 1.</param>
/// <param name="ReadyBoosters">Boosters to start with. They are paid for when the level begins.</param>
public sealed record PlayPageParam(int OneBasedLevelIndex, params IReadOnlyList<BoosterInfo> ReadyBoosters)
{
    /// <summary>Boosters that were free when the player started the level. They stay free even if that time ends before the level begins.</summary>
    public IReadOnlyList<BoosterInfo> FreeBoosters { get; } = [.. ReadyBoosters.Where(booster => booster.IsInfinite)];

    /// <summary>Difficulty for testers: 1, 2 or 3. With 0, the difficulty depends on the player's last attempts.</summary>
    public int UseFixedDifficulty { get; init; }

    /// <summary>For testers who only look at the level: no tutorials and no gifts.</summary>
    public bool IsScreenShot { get; init; }
}
