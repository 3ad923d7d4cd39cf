namespace Custom;

/// <summary>How the map opens after a won level.</summary>
/// <param name="PreviousLevelIndex">Number of the won level, from 1.</param>
/// <param name="GoToNextLevel">Whether to open the popup of the next level.</param>
/// <param name="PlayAnimation">Whether the mascot walks to the next level. True after the first win of a level.</param>
public sealed record LevelPageParameters(int PreviousLevelIndex, bool GoToNextLevel, bool PlayAnimation)
{
    /// <summary>Bundle to offer after the animation of a new land; null for none.</summary>
    public string? Offer { get; init; }

    /// <summary>The player has just closed an offer. No other offer, greeting or question opens automatically before the next level.</summary>
    public bool HasSeenOffer { get; init; }
}
