using Tarnwick;
using VelModule.Core;
using VelModule.TimeUtility;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Remembers when a task last ran, and knows when it is due again.</summary>
/// <param name="key">Prefix of the key that stores the date.</param>
/// <param name="period">Time between two runs, counted from the midnight before the last one. At least a day.</param>
internal sealed class PeriodicCondition(string key, TimeSpan period)
{
    private readonly DateTimePreferences _lastRun = new(key + "_From", Profile.InstallTime.ToLocalTime().Date);

    public Action? OnTimeCallback { get; set; }

    public bool IsOnTime => Now - _lastRun.Get() > period;

    private static DateTime Now => ServerTime.DeviceTime().ToLocalTime();

    public void Check()
    {
        if (!IsOnTime) return;
        _lastRun.Set(Now.Date);
        Preferences.Current.Save();
        Guarded.Raise(OnTimeCallback);
    }
}
