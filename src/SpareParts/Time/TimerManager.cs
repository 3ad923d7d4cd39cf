using System.Globalization;
using Coppermere.Storage;

namespace VelModule.Utility;

/// <summary>Stores timers by key, so that they survive a restart of the game.</summary>
public static class TimerManager
{
    private const string Format = "yyyy/MM/dd HH:mm:ss.FFFFFFF";

    public static void SetTimer(string key, DateTime destTime) => SaveTimer(key, new(destTime));

    public static Timer? GetTimer(string key) => LoadTimer(key);

    public static void SaveTimer(string key, Timer timer)
    {
        Preferences.Current.SetString(key, timer.DestTime.ToString(Format, CultureInfo.InvariantCulture));
        Preferences.Current.Save();
    }

    public static Timer? LoadTimer(string key)
    {
        var stored = Preferences.Current.GetString(key);
        return DateTime.TryParseExact(stored, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var destTime)
            ? new(destTime)
            : null;
    }
}
