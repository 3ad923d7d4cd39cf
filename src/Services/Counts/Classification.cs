namespace VelModule.CommonLog;

/// <summary>What a player does with an offer.</summary>
public enum Classification
{
    /// <summary>He watches a film for it.</summary>
    REWARD = 0,

    /// <summary>He pays money.</summary>
    IAP = 2,

    /// <summary>Nothing.</summary>
    CHANCE = 3,

    /// <summary>He pays with coins of the game.</summary>
    USECOIN = 4,
}
