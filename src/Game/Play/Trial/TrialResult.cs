namespace Custom;

/// <summary>How a level went that its maker has tried out.</summary>
/// <param name="IsWon">All goals were met.</param>
/// <param name="MovesLeft">What he could take away from the level.</param>
/// <param name="ToDo">What its goals still asked for.</param>
public sealed record TrialResult(bool IsWon, int MovesLeft, int ToDo);
