using System.Globalization;

namespace VelModule.Utility;

/// <summary>
/// Caches preferences that are read often, including default values for missing ones. Call <see cref="Clear"/> after other
/// code has changed them.
/// </summary>
public static class PreferencesCacher
{
    private static Cache CurrentCache => GameLoop.Current.GetSingleton<Cache>();

    public static int GetInt(string key, int defaultValue) => Get(CurrentCache.Ints, key, defaultValue, Preferences.Current.GetInt);

    public static float GetFloat(string key, float defaultValue) => Get(CurrentCache.Floats, key, defaultValue, Preferences.Current.GetFloat);

    public static string GetString(string key, string defaultValue) => Get(CurrentCache.Strings, key, defaultValue, Preferences.Current.GetString);

    public static void SetInt(string key, int value) => Preferences.Current.SetInt(key, CurrentCache.Ints[key] = value);

    public static void SetFloat(string key, float value) => Preferences.Current.SetFloat(key, CurrentCache.Floats[key] = value);

    public static void SetString(string key, string? value) => Preferences.Current.SetString(key, CurrentCache.Strings[key] = value ?? "");

    public static void Clear()
    {
        CurrentCache.Ints.Clear();
        CurrentCache.Floats.Clear();
        CurrentCache.Strings.Clear();
    }

    private static T Get<T>(Dictionary<string, T> cache, string key, T defaultValue, Func<string, T, T> read) =>
        cache.TryGetValue(key, out var value) ? value : cache[key] = read(key, defaultValue);

    private sealed class Cache
    {
        public Dictionary<string, int> Ints { get; } = [];
        public Dictionary<string, float> Floats { get; } = [];
        public Dictionary<string, string> Strings { get; } = [];
    }
}

public sealed class CachedIntPreferences(string key)
{
    public int Get(int defaultValue) => PreferencesCacher.GetInt(key, defaultValue);

    public void Set(int value) => PreferencesCacher.SetInt(key, value);
}

public sealed class CachedFloatPreferences(string key)
{
    public float Get(float defaultValue) => PreferencesCacher.GetFloat(key, defaultValue);

    public void Set(float value) => PreferencesCacher.SetFloat(key, value);
}

public sealed class CachedStringPreferences(string key)
{
    public string Get(string defaultValue) => PreferencesCacher.GetString(key, defaultValue);

    public void Set(string value) => PreferencesCacher.SetString(key, value);
}

/// <summary>Stores a date with a precision of one second.</summary>
public sealed class CachedDateTimePreferences(string key, DateTime defaultValue)
{
    public DateTime Get() =>
        DateTime.TryParse(PreferencesCacher.GetString(key, ""), CultureInfo.InvariantCulture, out var date) ? date : defaultValue;

    public void Set(DateTime date) => PreferencesCacher.SetString(key, date.ToString(CultureInfo.InvariantCulture));

    /// <summary>Stores the current time in the player's time zone.</summary>
    public void SetNow() => Set(TimeProvider.System.GetLocalNow().DateTime);
}
