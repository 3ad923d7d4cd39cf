namespace Tarnwick.Promotion;

public enum AdResult
{
    COMPLETE_SHOW = 0,

    /// <summary>The player closed the ad before its end.</summary>
    USER_CANCELED = 1,

    SHOW_FAILED = 2,

    /// <summary>There is no ad, or none may be shown now.</summary>
    NOT_POSSIBLE_TO_SHOW = 3,

    /// <summary>The ad wasn't loaded in time.</summary>
    LOAD_TIMEOUT = 4,
}
