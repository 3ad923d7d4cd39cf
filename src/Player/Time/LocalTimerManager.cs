using System.Globalization;

namespace Utility;

/// <summary>Named timers that continue while the game is closed. A timer's name is also its storage key.</summary>
public static class LocalTimerManager
{
    private const float CheckInterval = 0.333f; // seconds

    private static Running Current => GameLoop.Current.GetSingleton<Running>();

    /// <summary>Starts calling the listeners.</summary>
    public static async Task Initialize()
    {
        var loop = GameLoop.Current;
        while (true)
        {
            loop.GetSingleton<DeviceClock>().Remember();
            NotifyListeners();
            await loop.Waits.Seconds(CheckInterval);
        }
    }

    public static Timer? GetTimer(string key)
    {
        if (Current.Timers.TryGetValue(key, out var timer)) return timer;
        if (Read(key) is not { } destTime) return null;
        return Current.Timers[key] = new(destTime);
    }

    /// <param name="destTime">End of the timer, in local time or UTC.</param>
    public static void SetTimer(string key, DateTime destTime)
    {
        destTime = destTime.ToUniversalTime();
        if (Current.Timers.TryGetValue(key, out var timer)) timer.DestTimeUtc = destTime;
        else Current.Timers[key] = timer = new(destTime);

        Store(key, timer);
        Preferences.Current.Save();

        foreach (var listener in ListenersOf(key))
        {
            if (listener is ITimerEndListener end) end.IsEventInvoked = false;
            if (listener is ITimerAddListener add) Guarded.Call(add, listener => listener.OnTimerAdded(key, timer));
        }
    }

    /// <summary>Removes the timer, but keeps its listeners.</summary>
    public static void RemoveTimer(string key)
    {
        Current.Timers.Remove(key);
        Preferences.Current.DeleteKey(key);
        Preferences.Current.Save();
    }

    /// <summary>Whether the timer exists and hasn't ended. Removes a timer that has ended.</summary>
    public static bool IsRunning(string key)
    {
        if (GetTimer(key) is not { } timer) return false;
        if (!timer.IsDone) return true;
        RemoveTimer(key);
        return false;
    }

    /// <summary>Extends a running timer, or starts a new one.</summary>
    public static void AddTimeToTimer(string key, int addMinute)
    {
        var from = GetTimer(key) is { IsDone: false } timer ? timer.DestTimeUtc : DateTimeWrapper.NowUtc;
        SetTimer(key, from.AddMinutes(addMinute));
    }

    /// <summary>Adds a listener for a timer, which doesn't have to exist yet.</summary>
    public static void AddListener(string key, ITimerListener listener)
    {
        if (!Current.Listeners.TryGetValue(key, out var listeners)) Current.Listeners[key] = listeners = [];
        listeners.Add(listener);
    }

    public static void RemoveListener(string key, ITimerListener listener) =>
        Current.Listeners.GetValueOrDefault(key)?.Remove(listener);

    /// <summary>Returns the timer as it is stored. Null if there is none.</summary>
    public static string? GetSerializedTimerString(string key) => Preferences.Current.GetString(key) is { Length: > 0 } text ? text : null;

    /// <summary>Restores a timer from the result of <see cref="GetSerializedTimerString"/>. The caller has to save.</summary>
    public static void AddBySerializedTimerString(string key, string text)
    {
        if (text.Length > 0) Preferences.Current.SetString(key, text);
    }

    public static string ToString(TimeSpan span, TimerDisplayFormat format) =>
        span.ToString(GetTimeFormat(span, format), CultureInfo.InvariantCulture);

    internal static bool IsTimer(string key) => Preferences.Current.GetString(key).Contains(nameof(SerializedTimer.destTimeString), StringComparison.Ordinal);

    /// <summary>Called when a wrong clock was corrected. All timers keep their remaining time.</summary>
    internal static void ApplyClockCorrection(ClockCorrection correction)
    {
        foreach (var key in Preferences.Current.Keys)
        {
            if (!IsTimer(key) || GetTimer(key) is not { } timer) continue;
            timer.DestTimeUtc = correction.Move(timer.DestTimeUtc);
            Store(key, timer);
        }
    }

    private static string GetTimeFormat(TimeSpan span, TimerDisplayFormat format) => format switch
    {
        TimerDisplayFormat.Event or TimerDisplayFormat.Bundle when span.Days >= 1 => "d'D 'hh'h'",
        TimerDisplayFormat.Reward => RewardFormat(span),
        TimerDisplayFormat.Heart when span.TotalHours < 1 => @"mm\:ss",
        TimerDisplayFormat.Default or TimerDisplayFormat.Heart when span.Days >= 1 => @"d'D 'hh\:mm\:ss",
        _ => @"hh\:mm\:ss",
    };

    private static string RewardFormat(TimeSpan span)
    {
        var days = span.Days < 1 ? "" : span.Hours != 0 || span.Minutes != 0 ? "d'd '" : span.Days == 1 ? "d' Day'" : "d' Days'";
        var hours = span.Hours >= 1 ? "h'h '" : "";
        var minutes = span.Days < 1 && span.Minutes >= 1 ? "mm'm'" : "";
        return days.Length + hours.Length + minutes.Length == 0 ? "s's'" : days + hours + minutes;
    }

    private static void NotifyListeners()
    {
        foreach (var key in Current.Listeners.Keys.ToArray())
        {
            if (GetTimer(key) is not { } timer) continue;
            foreach (var listener in ListenersOf(key))
            {
                if (!timer.IsDone)
                {
                    if (listener is ITimerRunningListener running) Guarded.Call(running, r => r.OnTimerRunning(key, timer));
                }
                else if (listener is ITimerEndListener { IsEventInvoked: false } end)
                {
                    end.IsEventInvoked = true;
                    Guarded.Call(end, e => e.OnTimerEnd(key, timer));
                }
            }
        }
    }

    // Returns a copy, because listeners may add and remove listeners.
    private static ITimerListener[] ListenersOf(string key) => Current.Listeners.GetValueOrDefault(key)?.ToArray() ?? [];

    private static void Store(string key, Timer timer) =>
        SerializeHelper.SaveJson(key, new SerializedTimer { startTimeString = Timer.StartTimeString, destTimeString = timer.DestTimeString });

    private static DateTime? Read(string key) =>
        DateTime.TryParse(
            SerializeHelper.LoadJson<SerializedTimer>(key)?.destTimeString, CultureInfo.InvariantCulture,
            DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeLocal, out var time) && time.Year < PreferencesHelper.FirstInvalidYear
            ? time
            : null;

    private sealed class SerializedTimer
    {
        public string? startTimeString;
        public string? destTimeString;
    }

    private sealed class Running
    {
        public Dictionary<string, Timer> Timers { get; } = [];
        public Dictionary<string, HashSet<ITimerListener>> Listeners { get; } = [];
    }
}
