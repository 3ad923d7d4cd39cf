namespace VelModule.TimeUtility;

/// <param name="Key">It is taken away by this.</param>
/// <param name="Type">The timer's type.</param>
/// <param name="EventType">What it hears of.</param>
/// <param name="Callback">Gets start and end.</param>
internal sealed record TimerListener(int Key, TimerType Type, TimerEventType EventType, Action<DateTime, DateTime> Callback)
{
    /// <summary>It has heard of this end.</summary>
    public bool IsEventInvoked { get; set; }
}
