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
            case long number when IsOpen<T>() && number == (int)number: store.SetInt(key, (int)number); break;
            case double number when IsOpen<T>(): store.SetFloat(key, (float)number); break;
            default: store.SetString(key, JsonSerializer.Serialize(value, Options)); break;
        }
    }

    /// <summary>As the default is, if T leaves it open. Without one it comes as it lies there: a number or a text.</summary>
    /// <exception cref="FormatException">The text is no date.</exception>
    /// <exception cref="JsonException">The text is no T.</exception>
    public static T? Read<T>(string key, T? defaultValue)
    {
        var kind = defaultValue?.GetType() ?? Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T);
        var stored = Find(key);
        return stored switch
        {
            null => defaultValue,
            _ when kind == stored.GetType() || kind == typeof(object) => (T)stored,
            int number when kind == typeof(bool) => (T)(object)(number == 1),
            int number when kind == typeof(float) => (T)(object)(float)number, // JSON doesn't tell 3.0 from 3
            string text when kind == typeof(DateTime) => (T)(object)text.ToExactDateTime(),
            string text when kind != typeof(int) && kind != typeof(bool) && kind != typeof(float) => JsonSerializer.Deserialize<T>(text, Options),
            _ => defaultValue,
        };
    }

    // JSON tells numbers, and not of which kind.
    private static bool IsOpen<T>() => typeof(T) == typeof(object);

    private static object? Find(string key)
    {
        var store = Preferences.Current;
        return !store.HasKey(key) ? null
            : store.GetInt(key) is var number && number == store.GetInt(key, 1) ? number // a default tells that it is something else
            : store.GetFloat(key) is var real && real.Equals(store.GetFloat(key, 1)) ? real
            : store.GetString(key);
    }
}
