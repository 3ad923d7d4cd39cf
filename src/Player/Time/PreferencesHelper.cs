using System.Globalization;

namespace Coppermere.Player;

/// <summary>Stored marks and counts that start anew each day, week or year of the game's clock.</summary>
public static class PreferencesHelper
{
    public const string SavedDateFormat = "yyyy/MM/dd HH:mm:ss";

    /// <summary>A date from then on was written by hand: whoever adds to it would fail.</summary>
    internal const int EndOfTime = 9000;

    private const char Universal = 'Z'; // behind a moment
    private const string LowBits = "_lowBits";
    private const string HighBits = "_highBits";

    private static readonly Span Day = new("_LAST_DATE_CHECK_KEY", (mark, today) => mark >= today);
    private static readonly Span Week = new("_이번주대표날짜키", TimeHelper.AreDatesAreInTheSameWeek);
    private static readonly Span Year = new("_LAST_DATE_CHECK_KEY_THIS_YEAR", (mark, today) => mark.Year == today.Year);

    public static bool GetBool(string key, bool defaultValue = false) => Preferences.Current.GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SetBool(string key, bool value) => Preferences.Current.SetInt(key, value ? 1 : 0);

    /// <summary>A number that was stored by the game, whatever stands there now.</summary>
    /// <param name="most">The highest that it can be; the lowest is 0.</param>
    public static int GetCount(string key, int most) => Math.Clamp(Preferences.Current.GetInt(key), 0, most);

    /// <summary>A day as it was set, or a moment in local time.</summary>
    public static DateTime GetDateTime(string key, DateTime defaultValue) => Read(Preferences.Current.GetString(key)) ?? defaultValue;

    /// <summary>For days. It keeps no zone: what is set in local time is read in local time, wherever that is.</summary>
    public static void SetDateTime(string key, DateTime value) => Preferences.Current.SetString(key, Write(value));

    /// <summary>The same moment wherever the player is.</summary>
    public static void SetMoment(string key, DateTime value) => Preferences.Current.SetString(key, WriteMoment(value));

    public static bool GetDidToday(string key) => GetDateTime(key, default).Date == DateTimeWrapper.Today;

    public static void SetDidToday(string key, bool value) => SetDateTime(key, value ? DateTimeWrapper.Today : default);

    public static bool GetDidThisWeek(string key) => TimeHelper.AreDatesAreInTheSameWeek(GetDateTime(key, default), DateTimeWrapper.Today);

    public static void SetDidNow(string key, bool value)
    {
        if (value) SetMoment(key, DateTimeWrapper.Now);
        else SetDateTime(key, default);
    }

    public static bool GetDidWithinTime(string key, TimeSpan span) =>
        GetDateTime(key, default).ToUniversalTime() + span > DateTimeWrapper.NowUtc;

    public static int GetCountToday(string key, int defaultValue = 0) => Count(key, Day, defaultValue);

    public static void SetCountToday(string key, int value) => Set(key, Day, value);

    public static void AddCountToday(string key, int howMany) => Add(key, Day, howMany);

    public static int GetCountThisWeek(string key, int defaultValue = 0) => Count(key, Week, defaultValue);

    public static void SetCountThisWeek(string key, int value) => Set(key, Week, value);

    public static void AddCountThisWeek(string key, int howMany) => Add(key, Week, howMany);

    public static int GetCountThisYear(string key, int defaultValue = 0) => Count(key, Year, defaultValue);

    public static void AddCountThisYear(string key, int howMany) => Add(key, Year, howMany);

    /// <summary>Stored as two integers. Earlier versions wrote a text, which is taken over.</summary>
    public static long GetLong(string key, long defaultValue = 0)
    {
        if (long.TryParse(Preferences.Current.GetString(key), CultureInfo.InvariantCulture, out var old))
        {
            Preferences.Current.DeleteKey(key);
            SetLong(key, old);
        }
        var (low, high) = SplitLong(defaultValue);
        return ((long)Preferences.Current.GetInt(key + HighBits, high) << 32) | (uint)Preferences.Current.GetInt(key + LowBits, low);
    }

    public static void SetLong(string key, long value)
    {
        var (low, high) = SplitLong(value);
        Preferences.Current.SetInt(key + LowBits, low);
        Preferences.Current.SetInt(key + HighBits, high);
    }

    public static (int Low, int High) SplitLong(long value) => (unchecked((int)value), (int)(value >> 32));

    /// <summary>Nothing that is stored was done in it.</summary>
    internal static void Forget(LostFuture future)
    {
        foreach (var key in Preferences.Current.Keys)
            if (Preferences.Current.GetString(key) is { Length: > 0 } text && Move(text, future) is var moved && moved != text)
                Preferences.Current.SetString(key, moved);
    }

    /// <summary>Moves the date in one text, which may be none.</summary>
    internal static string Move(string text, LostFuture future) =>
        Read(text) is not { } date ? text : text.EndsWith(Universal) ? WriteMoment(future.Move(date.ToUniversalTime())) : Write(future.MoveDay(date));

    private static string Write(DateTime value) => value.ToString(SavedDateFormat, CultureInfo.InvariantCulture);

    private static string WriteMoment(DateTime value) => Write(value.ToUniversalTime()) + Universal;

    /// <summary>Earlier versions wrote some dates as the player's country does.</summary>
    private static DateTime? Read(string text) => Parse(text, CultureInfo.InvariantCulture) ?? Parse(text, CultureInfo.CurrentCulture);

    private static DateTime? Parse(string text, CultureInfo culture) =>
        DateTime.TryParseExact(
            text.TrimEnd(Universal), SavedDateFormat, culture, text.EndsWith(Universal) ? DateTimeStyles.AssumeUniversal : default,
            out var date) && date.Year < EndOfTime
            ? date
            : null;

    private static int Count(string key, Span span, int defaultValue) =>
        span.IsStillOn(GetDateTime(key + span.Mark, default), DateTimeWrapper.Today) ? Preferences.Current.GetInt(key, defaultValue) : defaultValue;

    private static void Add(string key, Span span, int howMany) => Set(key, span, Count(key, span, 0) + howMany);

    private static void Set(string key, Span span, int value)
    {
        Preferences.Current.SetInt(key, value);
        SetDateTime(key + span.Mark, DateTimeWrapper.Today);
    }

    /// <summary>A span of time in which something is counted.</summary>
    /// <param name="Mark">Stands behind the key of the day on which that was.</param>
    /// <param name="IsStillOn">Told that day and today.</param>
    private sealed record Span(string Mark, Func<DateTime, DateTime, bool> IsStillOn);
}
