using VelModule.SimpleJsonBase;
using VelModule.Utility;

namespace VovUzorudid.Core;

/// <summary>Stores objects and reads required dates in the preferences. The caller has to save these afterwards.</summary>
public static class PreferencesUtilExtension
{
    extension(PreferencesUtil)
    {
        /// <summary>Throws a <see cref="FormatException"/> if there is no date.</summary>
        public static DateTime GetDateTime(string key) => Preferences.Current.GetString(PreferencesUtil.Checked(key)).ToExactDateTime();

        public static void SetObject(string key, object obj) => Preferences.Current.SetString(PreferencesUtil.Checked(key), SimpleJsonConverter.Serialize(obj));

        /// <param name="defaultValue">Returned if the key is missing. If the stored text is empty, the result is null.</param>
        public static T? GetObject<T>(string key, T? defaultValue = default) =>
            !Preferences.Current.HasKey(key) ? defaultValue
            : Preferences.Current.GetString(key) is { Length: > 0 } text ? SimpleJsonConverter.Deserialize<T>(text)
            : default;
    }
}
