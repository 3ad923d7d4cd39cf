using VelModule.TimeUtility;

namespace Coppermere.Player;

/// <summary>
/// The server's time, or else the device's, which may be set forward, but never back, not even while the game is closed: whoever turned the clock
/// back would have an hour of unlimited lives again and again. Time then goes on from where it was.
/// </summary>
public sealed class DeviceClock
{
    private const string NowKey = "CLOCK_NOW";
    private const string DeviceKey = "CLOCK_DEVICE";

    private DateTime _now = PreferencesHelper.GetDateTime(NowKey, default); // as it was last told
    private TimeSpan _ahead; // of the device

    public DeviceClock()
    {
        _ahead = _now - PreferencesHelper.GetDateTime(DeviceKey, default);
        GameLoop.Current.App.Paused += () =>
        {
            Remember();
            Preferences.Current.Save();
        };
    }

    /// <summary>In seconds. Testers travel in time with it.</summary>
    public long TimeDiff { get; set; }

    public DateTime NowUtc => Look() + TimeSpan.FromSeconds(TimeDiff);

    internal Func<DateTime> Device { get; set; } = ServerTime.Instance.GetServerTime;

    /// <summary>Goes to the disk with whatever is stored next.</summary>
    public void Remember()
    {
        PreferencesHelper.SetDateTime(NowKey, Look());
        PreferencesHelper.SetDateTime(DeviceKey, _now - _ahead);
    }

    private DateTime Look()
    {
        var device = Device();
        if (device >= _now) _ahead = TimeSpan.Zero;
        else if (device + _ahead < _now) _ahead = _now - device;
        return _now = device + _ahead;
    }
}
