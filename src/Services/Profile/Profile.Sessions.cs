using VelModule.Utility;

namespace Tarnwick;

/// <summary>How long and how often the game is played. A session lasts until the player puts the game aside.</summary>
public static partial class Profile
{
    private const string DayKey = "DailySessionDate";
    private const string DayTimeKey = "DailySessionTime";
    private const string DayCountKey = "DailySessionCount";
    private const string AllTimeKey = "AccumSessionTime";
    private const string AllCountKey = "AccumSessionCount";

    /// <summary>Seconds of this session.</summary>
    public static float ElapseTime => (float)(Now - Here.SessionStart);

    /// <summary>Seconds of this day in universal time. Reading it stores them.</summary>
    public static float DailySessionTime
    {
        get
        {
            BeginDay();
            var seconds = Preferences.Current.GetFloat(DayTimeKey) + (float)(Now - Here.CountedUntil);
            UpdateExtraDailySessionTime();
            Remember.Set(DayTimeKey, seconds);
            return seconds;
        }
    }

    /// <summary>Whoever reports the end of a session adds it here.</summary>
    public static int DailySessionCount
    {
        get
        {
            BeginDay();
            return Preferences.Current.GetInt(DayCountKey);
        }
        set => Remember.Set(DayCountKey, value);
    }

    /// <summary>Seconds of all sessions. This one is read with them, and has to be added at its end.</summary>
    public static float AccumSessionTime
    {
        get => Preferences.Current.GetFloat(AllTimeKey) + ElapseTime;
        set => Remember.Set(AllTimeKey, value);
    }

    public static int AccumSessionCount
    {
        get => Preferences.Current.GetInt(AllCountKey);
        set => Remember.Set(AllCountKey, value);
    }

    private static double Now => GameLoop.Current.Clock.RealNow;

    public static void UpdateSessionStartTime() => Here.SessionStart = Now;

    /// <summary>The day has its seconds until now.</summary>
    public static void UpdateExtraDailySessionTime() => Here.CountedUntil = Now;

    // All of a session that lasts past midnight belongs to the new day.
    private static void BeginDay()
    {
        var today = DateTime.UtcNow.Date.ToExactString();
        if (Preferences.Current.GetString(DayKey) == today) return;
        Remember.Set(DayKey, today);
        Remember.Set(DayTimeKey, 0f);
        Remember.Set(DayCountKey, 0);
        Here.CountedUntil = Here.SessionStart;
    }
}
