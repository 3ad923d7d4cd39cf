namespace Utility;

/// <summary>Hears of a named timer. One listener may be of several kinds.</summary>
public interface ITimerListener;

/// <summary>Hears of it three times a second while it runs.</summary>
public interface ITimerRunningListener : ITimerListener
{
    void OnTimerRunning(string timerKey, Timer timer);
}

public interface ITimerAddListener : ITimerListener
{
    void OnTimerAdded(string timerKey, Timer timer);
}

/// <summary>Hears of each end once.</summary>
public interface ITimerEndListener : ITimerListener
{
    bool IsEventInvoked { get; set; }

    void OnTimerEnd(string timerKey, Timer timer);
}
