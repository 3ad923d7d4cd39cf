using VelModule.SimpleJsonBase;
using VelModule.Utility;

namespace VovUzorudid.Core;

/// <summary>Records among the stored values, and dates that must be there. Whoever calls saves.</summary>
public static class PreferencesUtilExtension
{
    extension(PreferencesUtil)
    {
        /// <summary>Throws a <see cref="FormatException"/> where there is none.</summary>
        public static DateTime GetDateTime(string key) => Preferences.Current.GetString(PreferencesUtil.Checked(key)).ToExactDateTime();

        public static void SetObject(string key, object obj) => Preferences.Current.SetString(PreferencesUtil.Checked(key), SimpleJsonConverter.Serialize(obj));

        /// <param name="key">One that holds an empty text has no object.</param>
        /// <param name="defaultValue">For a missing key.</param>
        public static T? GetObject<T>(string key, T? defaultValue = default) =>
            !Preferences.Current.HasKey(key) ? defaultValue
            : Preferences.Current.GetString(key) is { Length: > 0 } text ? SimpleJsonConverter.Deserialize<T>(text)
            : default;
    }
}
