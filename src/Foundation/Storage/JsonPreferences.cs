using System.Text.Json;
using Coppermere.Storage;
using VelModule.SimpleJsonBase;
using VovUzorudid.Diagnostics;

namespace VelModule.Core;

/// <summary>A small record. Whoever changes it after reading must set it again for the change to be stored.</summary>
public sealed class JsonPreferences<T>(string key) where T : class
{
    private T? _cache;

    public T Get(T defaultValue)
    {
        if (_cache is null && Preferences.Current.GetString(key) is { Length: > 0 } text)
            _cache = Read(text);
        return _cache ?? defaultValue;
    }

    public void Set(T value)
    {
        Preferences.Current.SetString(key, SimpleJsonConverter.Serialize(value));
        _cache = value;
    }

    private T? Read(string text)
    {
        try
        {
            return SimpleJsonConverter.Deserialize<T>(text);
        }
        catch (JsonException error)
        {
            Debugger.Error($"The preference {key} is damaged and counts as missing: {error.Message}");
            return null;
        }
    }
}
