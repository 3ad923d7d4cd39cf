namespace Utility;

/// <summary>Listens to a named timer. A listener can implement several of the interfaces in this file.</summary>
public interface ITimerListener;

/// <summary>Called three times a second while the timer is running.</summary>
public interface ITimerRunningListener : ITimerListener
{
    void OnTimerRunning(string timerKey, Timer timer);
}

public interface ITimerAddListener : ITimerListener
{
    void OnTimerAdded(string timerKey, Timer timer);
}

/// <summary>Called once each time the timer ends.</summary>
public interface ITimerEndListener : ITimerListener
{
    bool IsEventInvoked { get; set; }

    void OnTimerEnd(string timerKey, Timer timer);
}
