namespace Tarnwick.Promotion;

public enum AdType
{
    /// <summary>Comes by itself, between two levels.</summary>
    INTERSTITIAL = 1,

    /// <summary>The player has asked for it, and gets something for it.</summary>
    VIDEO = 3,
}
