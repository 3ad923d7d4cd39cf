using System.Globalization;
using Utility;
using VelModule.TimeUtility;

namespace Coppermere.Player;

/// <summary>
/// The time of a server on another computer, or else the device's, which may be set forward. When it goes back, the game's time goes on at half speed
/// until both are the same: whoever turns the clock back wins nothing. A clock that stays behind has been put right, and is believed: once a week.
/// </summary>
public sealed class DeviceClock
{
    private const string NowKey = "CLOCK_NOW";
    private const string DeviceKey = "CLOCK_DEVICE";
    private const string BehindKey = "CLOCK_BEHIND_SINCE";
    private const string BelievedKey = "CLOCK_BELIEVED";
    private const string JourneyKey = "LAST_SAVED_TIME_DIFF_KEYasdf";

    private static readonly TimeSpan Slight = TimeSpan.FromMinutes(5); // clocks are put right by so much all the time
    private static readonly TimeSpan Doubt = TimeSpan.FromHours(1); // a computer may start with a wrong clock and soon ask for the time
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    private readonly ServerTime _server = ServerTime.Instance;
    private DateTime _now = Read(NowKey); // as it was last told
    private DateTime _device = Read(DeviceKey); // at that moment
    private DateTime _behind = Read(BehindKey); // since then, by its own time, the device is behind

    public DeviceClock() => GameLoop.Current.App.Paused += () =>
    {
        Remember();
        Preferences.Current.Save();
    };

    /// <summary>In seconds. Testers travel in time with it.</summary>
    public long TimeDiff
    {
        get => (long)_server.JumpSec;
        set
        {
            _server.JumpSec = value;
            Preferences.Current.SetString(JourneyKey, value.ToString(CultureInfo.InvariantCulture));
        }
    }

    public DateTime NowUtc => Look() + TimeSpan.FromSeconds(TimeDiff);

    internal Func<DateTime> Device { get; set; } = () => ServerTime.Instance.GetServerTime(withoutJump: true);

    /// <summary>The device's clock has nothing to do with it.</summary>
    internal Func<bool> IsCertain { get; set; } = () => ServerTime.Instance.IsFromElsewhere;

    /// <summary>Testers find themselves where they were in the run before. All others are here and now.</summary>
    public void ContinueJourney()
    {
        _server.IsCheater = Define.IsTesting;
        if (Define.IsTesting && long.TryParse(Preferences.Current.GetString(JourneyKey), CultureInfo.InvariantCulture, out var seconds))
            _server.JumpSec = seconds;
    }

    /// <summary>Goes to the disk with whatever is stored next.</summary>
    public void Remember()
    {
        PreferencesHelper.SetDateTime(NowKey, Look());
        PreferencesHelper.SetDateTime(DeviceKey, _device);
        PreferencesHelper.SetDateTime(BehindKey, _behind);
    }

    private static DateTime Read(string key) => DateTime.SpecifyKind(PreferencesHelper.GetDateTime(key, default), DateTimeKind.Utc);

    private DateTime Look()
    {
        var device = Device();
        var passed = device - _device;
        _device = device;
        if (device >= _now)
        {
            _behind = default;
            return _now = device;
        }

        if (_behind == default || passed < -Slight) _behind = device;
        else if (passed > TimeSpan.Zero) _now += passed / 2;
        if (_now - device > Slight && (IsCertain() || MayBelieve(device))) GoBack(device);
        return _now;
    }

    // A leap of more than a week is no trick: nobody could repeat it every day.
    private bool MayBelieve(DateTime device) =>
        device - _behind >= Doubt && (device - Read(BelievedKey)).Duration() >= Week;

    private void GoBack(DateTime device)
    {
        var future = new LostFuture(device, _now);
        _now = device;
        PreferencesHelper.Forget(future);
        LocalTimerManager.Forget(future);
        DailyRewardManager.Forget(future);
        PreferencesHelper.SetDateTime(BelievedKey, device);
        Remember(); // in the place of what these dates have become
        Preferences.Current.Save();
    }
}
