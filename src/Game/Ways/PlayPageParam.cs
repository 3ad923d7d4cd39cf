namespace Custom;

/// <summary>What the play page opens.</summary>
/// <param name="OneBasedLevelIndex">The number of the level.</param>
/// <param name="ReadyBoosters">With which it starts. They are paid for when it does.</param>
public sealed record PlayPageParam(int OneBasedLevelIndex, params IReadOnlyList<BoosterInfo> ReadyBoosters);
