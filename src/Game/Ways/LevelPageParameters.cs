namespace Custom;

/// <summary>How the map greets a player who comes back from a won level.</summary>
/// <param name="PreviousLevelIndex">The level that was won, from 1.</param>
/// <param name="GoToNextLevel">It offers the next one.</param>
/// <param name="PlayAnimation">The mascot hops there: the level was won for the first time.</param>
public sealed record LevelPageParameters(int PreviousLevelIndex, bool GoToNextLevel, bool PlayAnimation)
{
    /// <summary>A bundle that waits until he has seen the new land.</summary>
    public string? Offer { get; init; }

    /// <summary>He has just closed one: nothing else comes by itself before the next level.</summary>
    public bool HasHadOffer { get; init; }
}
