using System.Globalization;

namespace VelModule.TimeUtility;

/// <summary>Storage for timers in the preferences.</summary>
/// <param name="prefix">Prefix of the preference keys.</param>
public sealed class StoredTimers(string prefix) : ITimerDataSource
{
    public bool GetTimer(int key, out DateTime start, out DateTime end)
    {
        (start, end) = (default, default);
        return Preferences.Current.GetString($"{prefix}{key}").Split('|') is [var first, var last] && Read(first, out start) && Read(last, out end);
    }

    public void SaveTimer(int key, DateTime start, DateTime end) =>
        PreferenceSaver.Set($"{prefix}{key}", string.Create(CultureInfo.InvariantCulture, $"{start:O}|{end:O}"));

    public void ClearTimer(int key)
    {
        Preferences.Current.DeleteKey($"{prefix}{key}");
        Preferences.Current.Save();
    }

    private static bool Read(string text, out DateTime time) =>
        DateTime.TryParseExact(text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out time);
}
