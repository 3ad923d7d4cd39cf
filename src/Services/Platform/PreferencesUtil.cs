using VelModule.SimpleJsonBase;
using VelModule.Utility;

namespace VovUzorudid.Core;

/// <summary>Dates, switches and records among the stored values. Whoever calls saves.</summary>
public static class PreferencesUtil
{
    /// <summary>In whole seconds. It keeps no zone: who stores it knows which one it means.</summary>
    public static void SetDateTime(string key, DateTime dateTime) => Preferences.Current.SetString(Checked(key), dateTime.ToExactString());

    /// <summary>Throws a <see cref="FormatException"/> where there is none.</summary>
    public static DateTime GetDateTime(string key) => Preferences.Current.GetString(Checked(key)).ToExactDateTime();

    public static DateTime GetDateTime(string key, DateTime defaultValue) =>
        Preferences.Current.HasKey(Checked(key)) && SafeConvertUtil.TryStringToDateTime(Preferences.Current.GetString(key), out var date)
            ? date
            : defaultValue;

    public static void SetBool(string key, bool value) => Preferences.Current.SetInt(Checked(key), value ? 1 : 0);

    public static bool GetBool(string key, bool defaultValue = false) => Preferences.Current.GetInt(Checked(key), defaultValue ? 1 : 0) != 0;

    public static void SetObject(string key, object obj) => Preferences.Current.SetString(Checked(key), SimpleJsonConverter.Serialize(obj));

    /// <param name="key">One that holds an empty text has no object.</param>
    /// <param name="defaultValue">For a missing key.</param>
    public static T? GetObject<T>(string key, T? defaultValue = default) =>
        !Preferences.Current.HasKey(key) ? defaultValue
        : Preferences.Current.GetString(key) is { Length: > 0 } text ? SimpleJsonConverter.Deserialize<T>(text)
        : default;

    private static string Checked(string key)
    {
        Debugger.Assert(!string.IsNullOrEmpty(key), "PreferencesUtil: key instance is null or empty");
        return key;
    }
}
