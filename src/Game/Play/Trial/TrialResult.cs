namespace Custom;

/// <summary>Result of a test run.</summary>
/// <param name="MovesLeft">Moves that weren't needed.</param>
/// <param name="GoalsLeft">Number of goal pieces that were still missing.</param>
public sealed record TrialResult(bool IsWon, int MovesLeft, int GoalsLeft);
