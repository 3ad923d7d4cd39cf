using System.Text.Json;
using VelModule.Utility;

namespace Coppermere.Storage;

/// <summary>Values of any type under a key of the preferences: plain ones as they are, dates as text, all else as JSON.</summary>
internal static class StoredValue
{
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    /// <exception cref="NotSupportedException">JSON can't tell what the value is.</exception>
    public static void Write<T>(string key, T value)
    {
        var store = Preferences.Current;
        switch (value)
        {
            case int number: store.SetInt(key, number); break;
            case bool flag: store.SetInt(key, flag ? 1 : 0); break;
            case float number: store.SetFloat(key, number); break;
            case string text: store.SetString(key, text); break;
            case DateTime date: store.SetString(key, date.ToExactString()); break;
            default: store.SetString(key, JsonSerializer.Serialize(value, Options)); break;
        }
    }

    /// <summary>As the default is, if T leaves it open.</summary>
    /// <exception cref="FormatException">The text is no date.</exception>
    /// <exception cref="JsonException">The text is no T.</exception>
    public static T? Read<T>(string key, T? defaultValue)
    {
        var store = Preferences.Current;
        if (!store.HasKey(key)) return defaultValue;
        object? value = (object?)defaultValue switch
        {
            int number => store.GetInt(key, number),
            bool flag => store.GetInt(key, flag ? 1 : 0) == 1,
            float number => store.GetFloat(key, number),
            DateTime date => store.GetString(key, date.ToExactString()).ToExactDateTime(),
            string text => store.GetString(key, text),
            _ when typeof(T) == typeof(string) => store.GetString(key),
            _ => JsonSerializer.Deserialize<T>(store.GetString(key), Options),
        };
        return (T?)value;
    }
}
