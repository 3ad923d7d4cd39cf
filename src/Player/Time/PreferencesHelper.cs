using System.Globalization;

namespace Coppermere.Player;

/// <summary>Stores booleans, dates, and counters that restart each day, week or year by the game's clock.</summary>
public static class PreferencesHelper
{
    public const string SavedDateFormat = "yyyy/MM/dd HH:mm:ss";

    /// <summary>Dates from this year on are invalid, because calculating with them could overflow. Only edited files contain them.</summary>
    internal const int FirstInvalidYear = 9000;

    private const char Universal = 'Z'; // last character of the stored text of a point in time, which is in UTC; the text of a day ends without it
    private const string LowBits = "_lowBits";
    private const string HighBits = "_highBits";

    private static readonly Period Day = new("_LAST_DATE_CHECK_KEY", (mark, today) => mark >= today);
    private static readonly Period Week = new("_이번주대표날짜키", TimeHelper.AreDatesAreInTheSameWeek);
    private static readonly Period Year = new("_LAST_DATE_CHECK_KEY_THIS_YEAR", (mark, today) => mark.Year == today.Year);

    public static bool GetBool(string key, bool defaultValue = false) => Preferences.Current.GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SetBool(string key, bool value) => Preferences.Current.SetInt(key, value ? 1 : 0);

    /// <summary>Returns a stored number within its valid range, even if the file was edited.</summary>
    /// <param name="max">Highest valid number. The lowest is 0.</param>
    public static int GetCount(string key, int max) => Math.Clamp(Preferences.Current.GetInt(key), 0, max);

    /// <summary>Returns a day as it was stored, or a point in time in local time.</summary>
    public static DateTime GetDateTime(string key, DateTime defaultValue) => Read(Preferences.Current.GetString(key)) ?? defaultValue;

    /// <summary>Stores a day. It has no time zone, so it stays the same day wherever the player is.</summary>
    public static void SetDateTime(string key, DateTime value) => Preferences.Current.SetString(key, Write(value));

    /// <summary>Stores a point in time, which stays the same in all time zones.</summary>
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

    /// <summary>Reads a number that is stored as two integers. Converts a text from an earlier version.</summary>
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

    /// <summary>Called when a wrong clock was corrected. Corrects all stored dates.</summary>
    internal static void ApplyClockCorrection(ClockCorrection correction)
    {
        foreach (var key in Preferences.Current.Keys)
            if (Preferences.Current.GetString(key) is { Length: > 0 } text && Move(text, correction) is var moved && moved != text)
                Preferences.Current.SetString(key, moved);
    }

    /// <summary>Corrects a date that is stored as text. Other texts don't change.</summary>
    internal static string Move(string text, ClockCorrection correction) =>
        Read(text) is not { } date ? text : text.EndsWith(Universal) ? WriteMoment(correction.Move(date.ToUniversalTime())) : Write(correction.MoveDay(date));

    private static string Write(DateTime value) => value.ToString(SavedDateFormat, CultureInfo.InvariantCulture);

    private static string WriteMoment(DateTime value) => Write(value.ToUniversalTime()) + Universal;

    /// <summary>Reads a stored date. Earlier versions have stored some dates in the format of the player's country.</summary>
    private static DateTime? Read(string text) => Parse(text, CultureInfo.InvariantCulture) ?? Parse(text, CultureInfo.CurrentCulture);

    private static DateTime? Parse(string text, CultureInfo culture) =>
        DateTime.TryParseExact(
            text.TrimEnd(Universal), SavedDateFormat, culture, text.EndsWith(Universal) ? DateTimeStyles.AssumeUniversal : default,
            out var date) && date.Year < FirstInvalidYear
            ? date
            : null;

    private static int Count(string key, Period period, int defaultValue) =>
        period.IsStillOn(GetDateTime(key + period.Mark, default), DateTimeWrapper.Today) ? Preferences.Current.GetInt(key, defaultValue) : defaultValue;

    private static void Add(string key, Period period, int howMany) => Set(key, period, Count(key, period, 0) + howMany);

    private static void Set(string key, Period period, int value)
    {
        Preferences.Current.SetInt(key, value);
        SetDateTime(key + period.Mark, DateTimeWrapper.Today);
    }

    /// <summary>A period after which counters restart.</summary>
    /// <param name="Mark">Suffix of the key that stores the day of the last change.</param>
    /// <param name="IsStillOn">Whether the day of the last change and today are in the same period.</param>
    private sealed record Period(string Mark, Func<DateTime, DateTime, bool> IsStillOn);
}
