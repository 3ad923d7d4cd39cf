namespace Custom;

/// <summary>The player's choice in a popup about a level.</summary>
/// <param name="GoToLevel">Whether to play the level.</param>
/// <param name="ReadyBoosters">Boosters to start with.</param>
public sealed record PlayButtonResult(bool GoToLevel, int LevelIndex, params IReadOnlyList<BoosterInfo> ReadyBoosters);
