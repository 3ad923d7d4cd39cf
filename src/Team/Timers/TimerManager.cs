namespace VelModule.TimeUtility;

/// <summary>Countdowns by the time of the server. Whoever uses them says where they are kept.</summary>
public sealed class TimerManager
{
    private const float BetweenLooks = 0.333f; // seconds

    private readonly List<TimerListener> _listeners = [];
    private readonly List<TimerListener> _coming = []; // both have their turn with the next look: nobody disturbs one that goes on
    private readonly List<(TimerType Type, int Key)> _leaving = [];
    private ITimerDataSource? _dataSource;
    private int _lastKey;

    public static TimerManager Instance => GameLoop.Current.The<TimerManager>();

    private static DateTime Now => ServerTime.Instance.GetServerTime();

    private ITimerDataSource DataSource => _dataSource ?? throw new InvalidOperationException("Nobody has said where timers are kept.");

    /// <summary>From now on listeners hear of their timers.</summary>
    public void Initialize(ITimerDataSource dataSource)
    {
        _dataSource = dataSource;
        Run(GameLoop.Current.Waits).Forget();
    }

    /// <returns>The key for <see cref="RemoveListener"/>.</returns>
    public int AddListener(TimerType type, TimerEventType eventType, Action<DateTime, DateTime> callback)
    {
        _coming.Add(new(++_lastKey, type, eventType, callback));
        return _lastKey;
    }

    public void RemoveListener(TimerType type, int key) => _leaving.Add((type, key));

    /// <summary>One that doesn't is forgotten.</summary>
    public bool IsRunning(TimerType type)
    {
        if (!DataSource.GetTimer(type.Val, out var start, out var end)) return false;
        if (start <= Now && Now <= end) return true;
        RemoveTimer(type);
        return false;
    }

    public void AddTimer(TimerType type, int min) => AddTimerSecond(type, min * 60);

    /// <summary>Makes one that runs end later. Any other begins anew.</summary>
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

    /// <summary>The first of all days if there is none.</summary>
    public DateTime GetEndTime(TimerType type) => DataSource.GetTimer(type.Val, out _, out var end) ? end : default;

    private void Set(TimerType type, DateTime start, DateTime end)
    {
        foreach (var listener in _listeners.Where(listener => listener.Type == type))
        {
            if (listener.EventType == TimerEventType.TimerAdded) Tell(listener, start, end);
            listener.IsEventInvoked = false;
        }
        DataSource.SaveTimer(type.Val, start, end);
    }

    private async Task Run(Waits waits)
    {
        while (true)
        {
            Look();
            await waits.Seconds(BetweenLooks);
        }
    }

    private void Look()
    {
        _listeners.RemoveAll(HasLeft);
        _coming.RemoveAll(HasLeft);
        _leaving.Clear();
        var now = Now;
        foreach (var timer in _listeners.GroupBy(listener => listener.Type))
            if (DataSource.GetTimer(timer.Key.Val, out var start, out var end))
                foreach (var listener in timer) Tell(listener, start, end, now);
        _listeners.AddRange(_coming);
        _coming.Clear();
    }

    private bool HasLeft(TimerListener listener) => _leaving.Contains((listener.Type, listener.Key));

    private static void Tell(TimerListener listener, DateTime start, DateTime end, DateTime now)
    {
        if (listener.EventType == TimerEventType.TimerRunning && start <= now && now <= end) Tell(listener, start, end);
        if (listener.EventType != TimerEventType.TimerEnd || listener.IsEventInvoked || now <= end) return;
        listener.IsEventInvoked = true;
        Tell(listener, start, end);
    }

    private static void Tell(TimerListener listener, DateTime start, DateTime end) => Guarded.Call(listener, listener => listener.Callback(start, end));
}
