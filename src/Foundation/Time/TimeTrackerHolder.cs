using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Trackers by key, for what begins in one place and ends in another.</summary>
public sealed class TimeTrackerHolder
{
    private readonly Dictionary<string, TimeTracker> _trackers = [];

    public TimeTracker StartTimeCheck(string key, string? name = null) => _trackers[key] = new(name ?? key);

    public TimeTracker? GetTimeTracker(string key) => _trackers.GetValueOrDefault(key);

    /// <summary>Logs what took how long.</summary>
    public TimeTracker? EndTimeTracking(string key)
    {
        if (!_trackers.Remove(key, out var tracker)) return null;
        tracker.Stop();
        Debugger.Verbose(tracker.ExportDebugLog());
        return tracker;
    }
}
