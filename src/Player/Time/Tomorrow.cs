using Utility;

namespace Coppermere.Player;

/// <summary>A timer that ends each day at midnight, and then restarts. Daily events listen to it.</summary>
public static class Tomorrow
{
    public const string TimerKey = "TOMORROW_TIMER_KEY";

    public static void Start()
    {
        LocalTimerManager.AddListener(TimerKey, new TomorrowTimerListener());
        LocalTimerManager.SetTimer(TimerKey, DateTimeWrapper.Tomorrow);
    }

    private sealed class TomorrowTimerListener : ITimerEndListener, ITimerRunningListener
    {
        public bool IsEventInvoked { get; set; }

        // Midnight moves when a wrong clock is corrected, or when the time zone changes.
        public void OnTimerRunning(string timerKey, Utility.Timer timer)
        {
            if (timer.DestTimeUtc != DateTimeWrapper.Tomorrow.ToUniversalTime()) LocalTimerManager.SetTimer(timerKey, DateTimeWrapper.Tomorrow);
        }

        public void OnTimerEnd(string timerKey, Utility.Timer timer) => LocalTimerManager.SetTimer(timerKey, DateTimeWrapper.Tomorrow);
    }
}
