namespace VelModule.TimeUtility;

public enum TimerEventType
{
    /// <summary>The timer was started or changed.</summary>
    TimerAdded,

    /// <summary>Raised three times a second while the timer runs.</summary>
    TimerRunning,

    /// <summary>Raised once when the timer has ended.</summary>
    TimerEnd,
}
