namespace Tarnwick.Promotion;

public enum AdType
{
    NONE = 0,

    /// <summary>Comes by itself, between two levels.</summary>
    INTERSTITIAL = 1,

    /// <summary>Stays beside the game.</summary>
    BANNER = 2,

    /// <summary>The player has asked for it, and gets something for it.</summary>
    VIDEO = 3,
}
