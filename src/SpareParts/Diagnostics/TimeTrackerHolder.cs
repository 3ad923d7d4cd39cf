using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Stores time trackers by key, for measurements that start in one place and end in another.</summary>
public sealed class TimeTrackerHolder
{
    private readonly Dictionary<string, TimeTracker> _trackers = [];

    public TimeTracker StartTimeCheck(string key, string? name = null) => _trackers[key] = new(name ?? key);

    public TimeTracker? GetTimeTracker(string key) => _trackers.GetValueOrDefault(key);

    public TimeTracker? CheckTime(string key, string endTaskName) => With(key, tracker => tracker.CheckPoint(endTaskName));

    public TimeTracker? Stop(string key) => With(key, tracker => tracker.Stop());

    public TimeTracker? Restart(string key) => With(key, tracker => tracker.Restart());

    /// <summary>Removes the tracker and logs its times.</summary>
    public TimeTracker? EndTimeTracking(string key)
    {
        if (!_trackers.Remove(key, out var tracker)) return null;
        tracker.Stop();
        Debugger.Verbose(tracker.ExportDebugLog());
        return tracker;
    }

    public void Clear()
    {
        foreach (var tracker in _trackers.Values) tracker.Dispose();
        _trackers.Clear();
    }

    private TimeTracker? With(string key, Action<TimeTracker> act)
    {
        if (GetTimeTracker(key) is not { } tracker) return null;
        act(tracker);
        return tracker;
    }
}
