using VelModule.TimeUtility;
using VelModule.Utility;

namespace Tarnwick;

/// <summary>Number and duration of sessions. A session ends when the game is paused.</summary>
public static partial class Profile
{
    private const string DayKey = "DailySessionDate";
    private const string DayTimeKey = "DailySessionTime";
    private const string DayCountKey = "DailySessionCount";
    private const string AllTimeKey = "AccumSessionTime";
    private const string AllCountKey = "AccumSessionCount";

    /// <summary>Duration of this session in seconds.</summary>
    public static float ElapseTime => (float)(Now - Current.SessionStart);

    /// <summary>Playing time of the current UTC day in seconds. Reading the value also stores it.</summary>
    public static float DailySessionTime
    {
        get
        {
            BeginDay();
            var seconds = Preferences.Current.GetFloat(DayTimeKey) + (float)(Now - Current.CountedUntil);
            UpdateExtraDailySessionTime();
            PreferenceSaver.Set(DayTimeKey, seconds);
            return seconds;
        }
    }

    /// <summary>Number of sessions on the current UTC day. The code that logs the end of a session increases it.</summary>
    public static int DailySessionCount
    {
        get
        {
            BeginDay();
            return Preferences.Current.GetInt(DayCountKey);
        }
        set => PreferenceSaver.Set(DayCountKey, value);
    }

    /// <summary>Playing time of all sessions in seconds. The getter includes the running session; the setter stores the total when it ends.</summary>
    public static float AccumSessionTime
    {
        get => Preferences.Current.GetFloat(AllTimeKey) + ElapseTime;
        set => PreferenceSaver.Set(AllTimeKey, value);
    }

    public static int AccumSessionCount
    {
        get => Preferences.Current.GetInt(AllCountKey);
        set => PreferenceSaver.Set(AllCountKey, value);
    }

    private static double Now => GameLoop.Current.Clock.RealNow;

    public static void UpdateSessionStartTime() => Current.SessionStart = Now;

    /// <summary>Marks the playing time up to now as already included in <see cref="DailySessionTime"/>.</summary>
    public static void UpdateExtraDailySessionTime() => Current.CountedUntil = Now;

    // Starts new daily totals after midnight (UTC). A session that is running then counts completely for the new day.
    private static void BeginDay()
    {
        var today = ServerTime.DeviceTime().Date.ToExactString();
        if (Preferences.Current.GetString(DayKey) == today) return;
        PreferenceSaver.Set(DayKey, today);
        PreferenceSaver.Set(DayTimeKey, 0f);
        PreferenceSaver.Set(DayCountKey, 0);
        Current.CountedUntil = Current.SessionStart;
    }
}
