namespace VelModule.CommonLog;

/// <summary>What brings an offer before the player.</summary>
public enum How
{
    NONE = 0,

    /// <summary>It comes by itself when he enters a place.</summary>
    START_EXPOSURE = 1,

    /// <summary>It comes by itself after something that has happened.</summary>
    EVENT_EXPOSURE = 2,

    /// <summary>He wanted something that costs more than he has.</summary>
    LACK_OF_COIN = 3,

    /// <summary>He has clicked something that leads to it.</summary>
    ICON_TOUCH = 4,
}
