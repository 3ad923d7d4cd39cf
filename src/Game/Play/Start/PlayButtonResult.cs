namespace Custom;

/// <summary>What the player wants to do after he has been shown a level.</summary>
/// <param name="GoToLevel">Play it.</param>
/// <param name="LevelIndex">Its number.</param>
/// <param name="ReadyBoosters">The boosters that he has chosen to start with.</param>
public sealed record PlayButtonResult(bool GoToLevel, int LevelIndex, params IReadOnlyList<BoosterInfo> ReadyBoosters);
