using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Core;

public sealed class FloatPreferences
{
    private readonly string _key;

    public FloatPreferences(string key)
    {
        Debugger.Assert(key.Length > 0, "FloatPreferences.FloatPreferences instance is null or empty");
        _key = key;
    }

    public float Get(float defaultValue) => Preferences.Current.GetFloat(_key, defaultValue);

    public void Set(float value) => Preferences.Current.SetFloat(_key, value);
}
