namespace VelModule.CommonLog;

/// <summary>What made the game show an offer, such as more moves for coins.</summary>
public enum How
{
    NONE = 0,

    /// <summary>The offer appeared automatically when the player opened a screen.</summary>
    START_EXPOSURE = 1,

    /// <summary>The offer appeared automatically after something had happened in the game, such as a lost level.</summary>
    EVENT_EXPOSURE = 2,

    /// <summary>The player doesn't have enough coins for a purchase.</summary>
    LACK_OF_COIN = 3,

    /// <summary>The player clicked a button or icon.</summary>
    ICON_TOUCH = 4,
}
