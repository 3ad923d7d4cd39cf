namespace VelModule.TimeUtility;

public enum TimerEventType
{
    /// <summary>It has begun, or has another end.</summary>
    TimerAdded,

    /// <summary>Told again and again while it runs.</summary>
    TimerRunning,

    /// <summary>Told once for each end.</summary>
    TimerEnd,
}
