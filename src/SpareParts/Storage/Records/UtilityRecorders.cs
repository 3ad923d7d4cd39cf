using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Stores values of any type by key. Smaller version of <see cref="Recorder.IRecorder"/>.</summary>
public interface IRecorder
{
    T? Get<T>(string key, T? defaultValue);

    /// <summary>Returns false if the value can't be stored.</summary>
    bool Set<T>(string key, T value);

    bool HasKey(string key);

    /// <summary>Returns false if there was no such key.</summary>
    bool DeleteKey(string key);
}

/// <summary>Stores values in memory only. A key can hold one value of each type.</summary>
public sealed class DictionaryRecorder : IRecorder
{
    private readonly Dictionary<(string Key, Type Type), object?> _values = [];

    public T? Get<T>(string key, T? defaultValue) => _values.TryGetValue((key, typeof(T)), out var value) ? (T?)value : defaultValue;

    public bool Set<T>(string key, T value)
    {
        _values[(key, typeof(T))] = value;
        return true;
    }

    public bool HasKey(string key) => _values.Keys.Any(entry => entry.Key == key);

    public bool DeleteKey(string key)
    {
        var entries = _values.Keys.Where(entry => entry.Key == key).ToArray();
        foreach (var entry in entries) _values.Remove(entry);
        return entries.Length > 0;
    }
}

/// <summary>Stores values in the preferences. Throws if a stored text can't be converted to the requested type.</summary>
public sealed class PreferencesRecorder : IRecorder
{
    public T? Get<T>(string key, T? defaultValue) => StoredValue.Read(key, defaultValue);

    public bool Set<T>(string key, T value)
    {
        if (!IsTypeValid(value, out _, out _))
        {
            Debugger.Assert(false, $"Type Invalid!! {typeof(T).FullName}");
            return false;
        }

        StoredValue.Write(key, value);
        return true;
    }

    public bool HasKey(string key) => Preferences.Current.HasKey(key);

    public bool DeleteKey(string key)
    {
        var existed = HasKey(key);
        Preferences.Current.DeleteKey(key);
        return existed;
    }

    /// <summary>The value is stored directly, not as JSON.</summary>
    public static bool IsConcreteType([NotNullWhen(true)] object? obj) => obj is int or bool or float or string or DateTime;

    /// <param name="isConcreteType">See <see cref="IsConcreteType"/>.</param>
    /// <param name="serialized">JSON of the value; empty if it isn't needed.</param>
    public static bool IsTypeValid<T>(T value, out bool isConcreteType, out string serialized)
    {
        (isConcreteType, serialized) = (IsConcreteType(value), "");
        if (isConcreteType) return true;
        try
        {
            serialized = JsonSerializer.Serialize(value, StoredValue.Options);
            return true;
        }
        catch (Exception error) when (error is JsonException or NotSupportedException)
        {
            ColoredDebug.Log($"{typeof(T).FullName} can't be written as JSON.", DebugColor.Cyan);
            return false;
        }
    }
}
