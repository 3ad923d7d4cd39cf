namespace VelModule.TimeUtility;

/// <summary>Countdown timers based on the server's time. The data source stores the timers.</summary>
public sealed class TimerManager
{
    private const float CheckInterval = 0.333f; // seconds

    private readonly List<TimerListener> _listeners = [];

    // Listeners to add and remove at the next check, so that callbacks can safely add and remove listeners.
    private readonly List<TimerListener> _added = [];
    private readonly List<(TimerType Type, int Key)> _removed = [];
    private ITimerDataSource? _dataSource;
    private int _lastKey;

    public static TimerManager Instance => GameLoop.Current.GetSingleton<TimerManager>();

    private static DateTime Now => ServerTime.Instance.GetServerTime();

    private ITimerDataSource DataSource => _dataSource ?? throw new InvalidOperationException("The timer storage hasn't been set.");

    /// <summary>Sets the storage, and starts the regular check that notifies listeners of running and ended timers.</summary>
    public void Initialize(ITimerDataSource dataSource)
    {
        _dataSource = dataSource;
        Run(GameLoop.Current.Waits).Forget();
    }

    /// <returns>Key for <see cref="RemoveListener"/>.</returns>
    public int AddListener(TimerType type, TimerEventType eventType, Action<DateTime, DateTime> callback)
    {
        _added.Add(new(++_lastKey, type, eventType, callback));
        return _lastKey;
    }

    public void RemoveListener(TimerType type, int key) => _removed.Add((type, key));

    /// <summary>Whether the timer is running. Deletes it if it has ended.</summary>
    public bool IsRunning(TimerType type)
    {
        if (!DataSource.GetTimer(type.Val, out var start, out var end)) return false;
        if (start <= Now && Now <= end) return true;
        RemoveTimer(type);
        return false;
    }

    public void AddTimer(TimerType type, int min) => AddTimerSecond(type, min * 60);

    /// <summary>Extends a running timer, or starts a new one.</summary>
    public void AddTimerSecond(TimerType type, int seconds)
    {
        var now = Now;
        if (!DataSource.GetTimer(type.Val, out var start, out var end) || end < now || now < start) start = end = now;
        Set(type, start, end.AddSeconds(seconds));
    }

    public void AddTimer(TimerType type, DateTime endTime)
    {
        if (!DataSource.GetTimer(type.Val, out var start, out var end)) start = Now;
        else if (end == endTime) return;
        else if (endTime < end) Debugger.Warning($"AddTimer {type} savedTime({end}) is longer than passedTime({endTime})");
        Set(type, start, endTime);
    }

    public void RemoveTimer(TimerType type) => DataSource.ClearTimer(type.Val);

    /// <summary>Returns <see cref="DateTime.MinValue"/> if there is no such timer.</summary>
    public DateTime GetEndTime(TimerType type) => DataSource.GetTimer(type.Val, out _, out var end) ? end : default;

    private void Set(TimerType type, DateTime start, DateTime end)
    {
        foreach (var listener in _listeners.Where(listener => listener.Type == type))
        {
            if (listener.EventType == TimerEventType.TimerAdded) Notify(listener, start, end);
            listener.IsEventInvoked = false;
        }
        DataSource.SaveTimer(type.Val, start, end);
    }

    private async Task Run(Waits waits)
    {
        while (true)
        {
            CheckTimers();
            await waits.Seconds(CheckInterval);
        }
    }

    private void CheckTimers()
    {
        _listeners.RemoveAll(IsRemoved);
        _added.RemoveAll(IsRemoved);
        _removed.Clear();
        var now = Now;
        foreach (var timer in _listeners.GroupBy(listener => listener.Type))
            if (DataSource.GetTimer(timer.Key.Val, out var start, out var end))
                foreach (var listener in timer) Notify(listener, start, end, now);
        _listeners.AddRange(_added);
        _added.Clear();
    }

    private bool IsRemoved(TimerListener listener) => _removed.Contains((listener.Type, listener.Key));

    private static void Notify(TimerListener listener, DateTime start, DateTime end, DateTime now)
    {
        if (listener.EventType == TimerEventType.TimerRunning && start <= now && now <= end) Notify(listener, start, end);
        if (listener.EventType != TimerEventType.TimerEnd || listener.IsEventInvoked || now <= end) return;
        listener.IsEventInvoked = true;
        Notify(listener, start, end);
    }

    private static void Notify(TimerListener listener, DateTime start, DateTime end) =>
        Guarded.Call(listener, listener => listener.Callback(start, end));
}
