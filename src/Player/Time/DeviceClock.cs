using System.Globalization;
using Utility;
using VelModule.TimeUtility;

namespace Coppermere.Player;

/// <summary>
/// Provides the time of a server, or else the device's. If the device's clock is set back, the game's time continues at half speed until both
/// agree, so that players gain nothing by changing the clock. If the clock stays behind, it has probably been corrected, and the game adopts its
/// time. This happens at most once a week.
/// </summary>
public sealed class DeviceClock
{
    private const string NowKey = "CLOCK_NOW";
    private const string DeviceKey = "CLOCK_DEVICE";
    private const string BehindKey = "CLOCK_BEHIND_SINCE";
    private const string AdoptedKey = "CLOCK_BELIEVED";
    private const string TimeTravelKey = "LAST_SAVED_TIME_DIFF_KEYasdf";

    private static readonly TimeSpan Tolerance = TimeSpan.FromMinutes(5); // smaller differences are ignored, because clocks are corrected all the time
    private static readonly TimeSpan MinTimeBehind = TimeSpan.FromHours(1); // wait before adopting the device's time, which can be wrong after booting
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    private readonly ServerTime _server = ServerTime.Instance;
    private DateTime _now = Read(NowKey); // game time at the last reading
    private DateTime _device = Read(DeviceKey); // device time at the last reading
    private DateTime _behind = Read(BehindKey); // device time at which the device's clock fell behind the game's

    public DeviceClock()
    {
        GameLoop.Current.App.Paused += () =>
        {
            Remember();
            Preferences.Current.Save();
        };
        GameLoop.Current.App.Resumed += TimeZoneInfo.ClearCachedData; // the computer may have traveled to another time zone while it was asleep
    }

    /// <summary>Offset in seconds that testers add to the game's time.</summary>
    public long TimeDiff
    {
        get => (long)_server.JumpSec;
        set
        {
            _server.JumpSec = value;
            Preferences.Current.SetString(TimeTravelKey, value.ToString(CultureInfo.InvariantCulture));
        }
    }

    public DateTime NowUtc => ReadTime() + TimeSpan.FromSeconds(TimeDiff);

    /// <summary>The time comes from a server, and not from the device.</summary>
    internal Func<bool> IsCertain { get; set; } = () => ServerTime.Instance.IsFromRealServer;

    /// <summary>Restores the offset that a tester used in the last run. For players there is none.</summary>
    public void RestoreTimeTravel()
    {
        _server.IsCheater = Define.IsTesting;
        if (Define.IsTesting && long.TryParse(Preferences.Current.GetString(TimeTravelKey), CultureInfo.InvariantCulture, out var seconds))
            _server.JumpSec = seconds;
    }

    /// <summary>Stores the state of the clock. Callers don't have to save: the next change of other data also writes it to the disk.</summary>
    public void Remember()
    {
        PreferencesHelper.SetDateTime(NowKey, ReadTime());
        PreferencesHelper.SetDateTime(DeviceKey, _device);
        PreferencesHelper.SetDateTime(BehindKey, _behind);
    }

    private static DateTime Read(string key) => DateTime.SpecifyKind(PreferencesHelper.GetDateTime(key, default), DateTimeKind.Utc);

    private DateTime ReadTime()
    {
        var device = _server.GetServerTime(withoutJump: true);
        var passed = device - _device;
        _device = device;
        if (device >= _now)
        {
            _behind = default;
            return _now = device;
        }

        if (_behind == default || passed < -Tolerance) _behind = device;
        else if (passed > TimeSpan.Zero) _now += passed / 2;
        if (_now - device > Tolerance && (IsCertain() || MayAdopt(device))) AdoptDeviceTime(device);
        return _now;
    }

    // Accepts the device's time once a week. Also accepts a clock that was set back by over a week, because players can't repeat this every day.
    private bool MayAdopt(DateTime device) =>
        device - _behind >= MinTimeBehind && (device - Read(AdoptedKey)).Duration() >= Week;

    private void AdoptDeviceTime(DateTime device)
    {
        var correction = new ClockCorrection(device, _now);
        _now = device;
        PreferencesHelper.ApplyClockCorrection(correction);
        LocalTimerManager.ApplyClockCorrection(correction);
        DailyRewardManager.ApplyClockCorrection(correction);
        PreferencesHelper.SetDateTime(AdoptedKey, device);
        Remember(); // stores this clock's dates again, because the lines above have also moved them
        Preferences.Current.Save();
    }
}
