using System.Globalization;

namespace VelModule.Utility;

/// <summary>
/// Stored values that are read often: each is fetched once, a default too if there is none. What others store meanwhile is seen
/// after <see cref="Clear"/>.
/// </summary>
public static class PreferencesCacher
{
    private static Cache Here => GameLoop.Current.The<Cache>();

    public static int GetInt(string key, int defaultValue) => Get(Here.Ints, key, defaultValue, Preferences.Current.GetInt);

    public static float GetFloat(string key, float defaultValue) => Get(Here.Floats, key, defaultValue, Preferences.Current.GetFloat);

    public static string GetString(string key, string defaultValue) => Get(Here.Strings, key, defaultValue, Preferences.Current.GetString);

    public static void SetInt(string key, int value) => Preferences.Current.SetInt(key, Here.Ints[key] = value);

    public static void SetFloat(string key, float value) => Preferences.Current.SetFloat(key, Here.Floats[key] = value);

    public static void SetString(string key, string? value) => Preferences.Current.SetString(key, Here.Strings[key] = value ?? "");

    public static void Clear()
    {
        Here.Ints.Clear();
        Here.Floats.Clear();
        Here.Strings.Clear();
    }

    private static T Get<T>(Dictionary<string, T> known, string key, T defaultValue, Func<string, T, T> read) =>
        known.TryGetValue(key, out var value) ? value : known[key] = read(key, defaultValue);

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

/// <summary>A date in whole seconds.</summary>
public sealed class CachedDateTimePreferences(string key, DateTime defaultValue)
{
    public DateTime Get() =>
        DateTime.TryParse(PreferencesCacher.GetString(key, ""), CultureInfo.InvariantCulture, out var date) ? date : defaultValue;

    public void Set(DateTime date) => PreferencesCacher.SetString(key, date.ToString(CultureInfo.InvariantCulture));

    /// <summary>Takes the time from the player's own clock.</summary>
    public void SetNow() => Set(TimeProvider.System.GetLocalNow().DateTime);
}
