using Coppermere.Storage;
using VelModule.SimpleJsonBase;

namespace VelModule.Core;

/// <summary>A small record. Whoever changes it after reading must set it again for the change to be stored.</summary>
public sealed class JsonPreferences<T>(string key) where T : class
{
    private T? _cache;

    public T Get(T defaultValue)
    {
        if (_cache is null && Preferences.Current.GetString(key) is { Length: > 0 } text)
            _cache = SimpleJsonConverter.Deserialize<T>(text);
        return _cache ?? defaultValue;
    }

    public void Set(T value)
    {
        Preferences.Current.SetString(key, SimpleJsonConverter.Serialize(value));
        _cache = value;
    }
}
