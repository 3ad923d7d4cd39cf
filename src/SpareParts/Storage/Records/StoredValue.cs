using System.Text.Json;
using VelModule.Utility;

namespace Coppermere.Storage;

/// <summary>Stores values of any type in the preferences: simple types directly, dates as text, everything else as JSON.</summary>
internal static class StoredValue
{
    /// <summary>Options for the JSON text of a value.</summary>
    public static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    /// <exception cref="NotSupportedException">The value can't be converted to JSON.</exception>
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
            case long number when IsUntyped<T>() && number == (int)number: store.SetInt(key, (int)number); break;
            case double number when IsUntyped<T>(): store.SetFloat(key, (float)number); break;
            default: store.SetString(key, JsonSerializer.Serialize(value, Options)); break;
        }
    }

    /// <summary>If T is object, a default of a simple type or a date decides the type. Without a default, returns the stored number or text.</summary>
    /// <exception cref="FormatException">The text isn't a date.</exception>
    /// <exception cref="JsonException">The text can't be converted to T.</exception>
    public static T? Read<T>(string key, T? defaultValue)
    {
        var kind = defaultValue?.GetType() ?? Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T);
        var stored = Find(key);
        return stored switch
        {
            null => defaultValue,
            _ when kind == stored.GetType() || kind == typeof(object) => (T)stored,
            int number when kind == typeof(bool) => (T)(object)(number == 1),
            int number when kind == typeof(float) => (T)(object)(float)number, // JSON writes 3.0 as 3, so a float may have been stored as an int
            string text when kind == typeof(DateTime) => (T)(object)text.ToExactDateTime(),
            string text when kind != typeof(int) && kind != typeof(bool) && kind != typeof(float) => JsonSerializer.Deserialize<T>(text, Options),
            _ => defaultValue,
        };
    }

    // The value's exact type isn't known. Numbers from JSON are then stored as int or float.
    private static bool IsUntyped<T>() => typeof(T) == typeof(object);

    private static object? Find(string key)
    {
        var store = Preferences.Current;
        return !store.HasKey(key) ? null
            : store.GetInt(key) is var number && number == store.GetInt(key, 1) ? number // if the value isn't an int, the calls return their defaults, 0 and 1
            : store.GetFloat(key) is var real && real.Equals(store.GetFloat(key, 1)) ? real
            : store.GetString(key);
    }
}
