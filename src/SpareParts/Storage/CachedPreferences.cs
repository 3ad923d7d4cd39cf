using Coppermere.Storage;
using VelModule.Core;

namespace VelModule.Utility;

/// <summary>Stored values that are read often. The preferences hold all of them in memory, so they are as quick as this.</summary>
public static class PreferencesCacher
{
    public static int GetInt(string key, int defaultValue) => Preferences.Current.GetInt(key, defaultValue);

    public static float GetFloat(string key, float defaultValue) => Preferences.Current.GetFloat(key, defaultValue);

    public static string GetString(string key, string defaultValue) => Preferences.Current.GetString(key, defaultValue);

    public static void SetInt(string key, int value) => Preferences.Current.SetInt(key, value);

    public static void SetFloat(string key, float value) => Preferences.Current.SetFloat(key, value);

    public static void SetString(string key, string? value) => Preferences.Current.SetString(key, value);

    /// <summary>Nothing is kept here that could be old.</summary>
    public static void Clear() { }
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

public sealed class CachedDateTimePreferences(string key, DateTime defaultValue)
{
    private readonly DateTimePreferences _date = new(key, defaultValue);

    public DateTime Get() => _date.Get();

    public void Set(DateTime date) => _date.Set(date);

    public void SetNow() => _date.SetNow();
}
