using System.Globalization;
using System.Text.Json;
using Coppermere.Content;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.ConfigurationSystem;

/// <summary>Settings of the game's modules by key. Changes at run time aren't saved.</summary>
public sealed class Configuration
{
    public const string FileName = "velmodule.configuration";

    private static readonly Shipped<Configuration> Shipped = new(FileName, text => new(text), () => new("{}")) { IsOptional = true };

    private Dictionary<string, object?> _values = [];

    public Configuration(string json) => SetDictionaryFromJson(json);

    public static Configuration Current => Shipped.Value;

    public static Configuration LoadOrCreate() => Current;

    /// <summary>Loads <see cref="Current"/> on a worker thread.</summary>
    public static Task<Configuration> LoadOrCreateAsync() => Task.Run(() => Current);

    public static string LoadJson() => GetTextOrDefault(Resources.Current.Text(FileName));

    public static Task<string> LoadJsonAsync() => Task.Run(LoadJson);

    /// <param name="text">Content of the settings file; null if the file doesn't exist.</param>
    public static string GetTextOrDefault(string? text) => text ?? "{}";

    public static Task<bool> GetAsync(string key, bool defaultValue) => GetAsync(settings => settings.Get(key, defaultValue));

    public static Task<int> GetAsync(string key, int defaultValue) => GetAsync(settings => settings.Get(key, defaultValue));

    public static Task<float> GetAsync(string key, float defaultValue) => GetAsync(settings => settings.Get(key, defaultValue));

    public static Task<string> GetAsync(string key, string defaultValue) => GetAsync(settings => settings.Get(key, defaultValue));

    /// <summary>Replaces all settings.</summary>
    public void SetDictionaryFromJson(string json)
    {
        try
        {
            _values = PlainJson.ReadObject(json) ?? [];
        }
        catch (JsonException)
        {
            Debugger.Error($"The settings can't be read: {json}");
            throw;
        }
    }

    public bool Get(string key, bool defaultValue) => Read(key, defaultValue);

    public int Get(string key, int defaultValue) => Read(key, defaultValue);

    public float Get(string key, float defaultValue) => Read(key, defaultValue);

    public string Get(string key, string defaultValue) => Read(key, defaultValue);

    public void Set(string key, bool value) => _values[key] = value;

    public void Set(string key, int value) => _values[key] = value;

    public void Set(string key, float value) => _values[key] = value;

    public void Set(string key, string value) => _values[key] = value;

    private static async Task<T> GetAsync<T>(Func<Configuration, T> get)
    {
        var start = TimeProvider.System.GetTimestamp();
        var settings = await LoadOrCreateAsync();
        Debugger.Verbose($"Configuration LoadTime : {TimeProvider.System.GetElapsedTime(start).TotalSeconds}");
        return get(settings);
    }

    // If the key is missing, stores the default as its value. Later calls get that value, even with a different default.
    private T Read<T>(string key, T defaultValue) where T : notnull
    {
        if (!_values.TryGetValue(key, out var value)) _values[key] = value = defaultValue;
        if (value is T typed) return typed;
        if (value is IConvertible) return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);

        Debugger.Info($"The setting {key} isn't of type {typeof(T).Name}: {value}");
        return defaultValue;
    }
}
