using VelModule.Utility;

namespace VovUzorudid.Core;

/// <summary>Reads and writes dates and booleans in the preferences. The caller must save them.</summary>
public static class PreferencesUtil
{
    /// <summary>Stores whole seconds without a time zone; the caller must know which zone is meant.</summary>
    public static void SetDateTime(string key, DateTime dateTime) => Preferences.Current.SetString(Checked(key), dateTime.ToExactString());

    public static DateTime GetDateTime(string key, DateTime defaultValue) =>
        Preferences.Current.HasKey(Checked(key)) && SafeConvertUtil.TryStringToDateTime(Preferences.Current.GetString(key), out var date)
            ? date
            : defaultValue;

    public static void SetBool(string key, bool value) => Preferences.Current.SetInt(Checked(key), value ? 1 : 0);

    public static bool GetBool(string key, bool defaultValue = false) => Preferences.Current.GetInt(Checked(key), defaultValue ? 1 : 0) != 0;

    internal static string Checked(string key)
    {
        Debugger.Assert(!string.IsNullOrEmpty(key), "PreferencesUtil: key instance is null or empty");
        return key;
    }
}
