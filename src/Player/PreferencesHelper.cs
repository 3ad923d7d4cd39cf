using System.Globalization;

namespace Coppermere.Player;

/// <summary>Stored marks and counts that start anew each day, week or year of the game's clock.</summary>
public static class PreferencesHelper
{
    public const string SavedDateFormat = "yyyy/MM/dd HH:mm:ss";

    public static bool GetBool(string key, bool defaultValue = false) => Preferences.Current.GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SetBool(string key, bool value) => Preferences.Current.SetInt(key, value ? 1 : 0);

    public static DateTime GetDateTime(string key, DateTime defaultValue) =>
        DateTime.TryParseExact(Preferences.Current.GetString(key), SavedDateFormat, CultureInfo.InvariantCulture, default, out var date)
            ? date
            : defaultValue;

    /// <summary>Keeps no zone: what is set in local time is read in local time.</summary>
    public static void SetDateTime(string key, DateTime value) =>
        Preferences.Current.SetString(key, value.ToString(SavedDateFormat, CultureInfo.InvariantCulture));

    public static bool GetDidToday(string key) => GetDateTime(key, default).Date == DateTimeWrapper.Today;

    public static void SetDidToday(string key, bool value) => SetDateTime(key, value ? DateTimeWrapper.Today : default);

    public static bool GetDidThisWeek(string key) => TimeHelper.AreDatesAreInTheSameWeek(GetDateTime(key, default), DateTimeWrapper.Today);

    public static void SetDidNow(string key, bool value) => SetDateTime(key, value ? DateTimeWrapper.Now : default);

    public static bool GetDidWithinTime(string key, TimeSpan span) =>
        GetDateTime(key, default).ToUniversalTime() + span > DateTimeWrapper.NowUtc;

    public static int GetCountToday(string key, int defaultValue = 0) =>
        Count(key, "_LAST_DATE_CHECK_KEY", (mark, today) => mark >= today, defaultValue);

    public static void AddCountToday(string key, int howMany) => Preferences.Current.SetInt(key, GetCountToday(key) + howMany);

    public static int GetCountThisWeek(string key, int defaultValue = 0) =>
        Count(key, "_LAST_DATE_CHECK_KEY_THIS_WEEK", TimeHelper.AreDatesAreInTheSameWeek, defaultValue);

    public static void AddCountThisWeek(string key, int howMany) => Preferences.Current.SetInt(key, GetCountThisWeek(key) + howMany);

    public static int GetCountThisYear(string key, int defaultValue = 0) =>
        Count(key, "_LAST_DATE_CHECK_KEY_THIS_YEAR", (mark, today) => mark.Year == today.Year, defaultValue);

    public static void AddCountThisYear(string key, int howMany) => Preferences.Current.SetInt(key, GetCountThisYear(key) + howMany);

    private static int Count(string key, string markSuffix, Func<DateTime, DateTime, bool> isStillOn, int defaultValue)
    {
        var today = DateTimeWrapper.Today;
        if (!isStillOn(GetDateTime(key + markSuffix, default), today))
        {
            SetDateTime(key + markSuffix, today);
            Preferences.Current.SetInt(key, defaultValue);
        }
        return Preferences.Current.GetInt(key, defaultValue);
    }
}
