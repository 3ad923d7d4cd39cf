using Tarnwick;
using VelModule.Core;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Knows when something was done the last time, and when it is due again.</summary>
/// <param name="key">Under which that is kept.</param>
/// <param name="period">From one time to the next.</param>
internal sealed class PeriodicCondition(string key, TimeSpan period)
{
    private readonly DateTimePreferences _from = new(key + "_From", Profile.InstallTime.ToLocalTime().Date);

    public Action? OnTimeCallback { get; set; }

    public bool IsOnTime => DateTime.Now - _from.Get() > period;

    public void Check()
    {
        if (!IsOnTime) return;
        _from.Set(DateTime.Today);
        Preferences.Current.Save();
        Guarded.Raise(OnTimeCallback);
    }
}
