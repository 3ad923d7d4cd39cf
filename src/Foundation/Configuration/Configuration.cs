using System.Globalization;
using System.Text.Json;
using Coppermere.Content;
using VovUzorudid.Diagnostics;

namespace VelModule.ConfigurationSystem;

/// <summary>Settings of the modules by key. What is set at run time is forgotten at the end.</summary>
public sealed class Configuration
{
    public const string FileName = "velmodule.configuration";

    private static readonly Shipped<Configuration> Shipped = new(FileName, text => new(text), () => new("{}"));

    private readonly Dictionary<string, object?> _values;

    public Configuration(string json)
    {
        try
        {
            _values = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json)?
                .ToDictionary(entry => entry.Key, entry => ValueOf(entry.Value)) ?? [];
        }
        catch (JsonException)
        {
            Debugger.Error($"{json} can't be read as a table of settings.");
            throw;
        }
    }

    /// <summary>The settings that ship with the game.</summary>
    public static Configuration Current => Shipped.Value;

    /// <summary>The same, read beside the game if nobody has asked for them yet.</summary>
    public static Task<Configuration> LoadAsync() => Task.Run(() => Current);

    public bool Get(string key, bool defaultValue) => Read(key, defaultValue);

    public int Get(string key, int defaultValue) => Read(key, defaultValue);

    public float Get(string key, float defaultValue) => Read(key, defaultValue);

    public string Get(string key, string defaultValue) => Read(key, defaultValue);

    public void Set(string key, bool value) => _values[key] = value;

    public void Set(string key, int value) => _values[key] = value;

    public void Set(string key, float value) => _values[key] = value;

    public void Set(string key, string value) => _values[key] = value;

    private static object? ValueOf(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.True or JsonValueKind.False => element.GetBoolean(),
        JsonValueKind.Number => element.TryGetInt64(out var whole) ? whole : element.GetDouble(),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Null => null,
        _ => element,
    };

    // The first default that is asked for stays the value of a missing key.
    private T Read<T>(string key, T defaultValue) where T : notnull
    {
        if (!_values.TryGetValue(key, out var value)) _values[key] = value = defaultValue;
        if (value is T fitting) return fitting;
        if (value is IConvertible) return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);

        Debugger.Info($"The setting {key} is no {typeof(T).Name}: {value}");
        return defaultValue;
    }
}
