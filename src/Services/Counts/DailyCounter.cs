using VelModule.Core;
using VelModule.TimeUtility;

namespace VelModule.CommonLog;

/// <summary>Counter that restarts at midnight, local time.</summary>
internal sealed class DailyCounter(string key, string dayKey)
{
    private readonly IntPreferences _count = new(key);
    private readonly DateTimePreferences _day = new(dayKey, DateTime.MinValue);

    public int Count => _count.Get(0);

    public void Add()
    {
        var today = ServerTime.DeviceTime().ToLocalTime().Date;
        _count.Set(_day.Get() < today ? 1 : Count + 1);
        _day.Set(today);
        Preferences.Current.Save();
    }
}
