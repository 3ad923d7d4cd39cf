namespace Tarnwick.Promotion;

public enum AdType
{
    NONE = 0,

    /// <summary>Appears by itself between two levels.</summary>
    INTERSTITIAL = 1,

    /// <summary>Stays visible beside the game.</summary>
    BANNER = 2,

    /// <summary>Requested by the player, who gets a reward for it.</summary>
    VIDEO = 3,
}
