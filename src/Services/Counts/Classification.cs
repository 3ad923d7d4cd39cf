namespace VelModule.CommonLog;

/// <summary>How a player pays for an offer.</summary>
public enum Classification
{
    /// <summary>By watching a video ad.</summary>
    REWARD = 0,

    /// <summary>With real money.</summary>
    IAP = 2,

    /// <summary>The player doesn't accept the offer.</summary>
    CHANCE = 3,

    /// <summary>With coins.</summary>
    USECOIN = 4,
}
