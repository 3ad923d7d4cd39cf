namespace Tarnwick.Promotion;

/// <summary>How an advert ended.</summary>
public enum AdResult
{
    COMPLETE_SHOW = 0,

    /// <summary>The player has left before its end.</summary>
    USER_CANCELED = 1,

    SHOW_FAILED = 2,

    /// <summary>It never came: there is none, or this is not the time for one.</summary>
    NOT_POSSIBLE_TO_SHOW = 3,

    /// <summary>It didn't come in time.</summary>
    LOAD_TIMEOUT = 4,
}
