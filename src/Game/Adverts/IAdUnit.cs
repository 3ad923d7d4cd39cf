namespace Tarnwick.Promotion;

public enum AdType
{
    /// <summary>Comes by itself, between two levels.</summary>
    INTERSTITIAL = 1,

    /// <summary>The player has asked for it, and gets something for it.</summary>
    VIDEO = 3,
}

/// <summary>Shows adverts, which cover the whole screen. It may be anybody's, and may fail.</summary>
public interface IAdUnit
{
    bool IsLoaded { get; }

    /// <param name="type">Why it comes.</param>
    /// <param name="stop">Takes it away at once.</param>
    /// <returns>Whether the player has seen it to its end.</returns>
    Task<bool> Show(AdType type, CancellationToken stop);
}
