namespace VelModule.TimeUtility;

/// <param name="Key">Used to remove the listener.</param>
/// <param name="Callback">Gets the start and end of the timer.</param>
internal sealed record TimerListener(int Key, TimerType Type, TimerEventType EventType, Action<DateTime, DateTime> Callback)
{
    /// <summary>The end of the timer has been reported.</summary>
    public bool IsEventInvoked { get; set; }
}
