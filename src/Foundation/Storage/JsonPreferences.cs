using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Core;

/// <summary>Small object that is stored as JSON. After changing it, call <see cref="Set"/> to store the change.</summary>
public sealed class JsonPreferences<T>(string key) where T : class
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new JsonStringEnumConverter() },
    };

    private T? _cache;

    public T Get(T defaultValue)
    {
        if (_cache is null && Preferences.Current.GetString(key) is { Length: > 0 } text)
            _cache = Read(text);
        return _cache ?? defaultValue;
    }

    public void Set(T value)
    {
        Preferences.Current.SetString(key, JsonSerializer.Serialize(value, Options));
        _cache = value;
    }

    private T? Read(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, Options);
        }
        catch (JsonException error)
        {
            Debugger.Error($"The preference {key} is damaged and counts as missing: {error.Message}");
            return null;
        }
    }
}
