using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Core;

public sealed class IntPreferences
{
    private readonly string _key;

    public IntPreferences(string key)
    {
        Debugger.Assert(key.Length > 0, "IntPreferences.IntPreferences instance is null or empty");
        _key = key;
    }

    public int Get(int defaultValue) => Preferences.Current.GetInt(_key, defaultValue);

    public void Set(int value) => Preferences.Current.SetInt(_key, value);
}
