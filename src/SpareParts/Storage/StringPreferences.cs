using Coppermere.Storage;

namespace VelModule.Core;

public sealed class StringPreferences(string key)
{
    public string Get(string defaultValue) => Preferences.Current.GetString(key, defaultValue);

    public void Set(string value) => Preferences.Current.SetString(key, value);
}
