using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Keeps values of any type by key: the smaller kin of <see cref="Recorder.IRecorder"/>.</summary>
public interface IRecorder
{
    T? Get<T>(string key, T? defaultValue);

    /// <summary>False for what can't be kept.</summary>
    bool Set<T>(string key, T value);

    bool HasKey(string key);

    /// <summary>Whether there was anything.</summary>
    bool DeleteKey(string key);
}

/// <summary>Forgets all when it goes. A key can hold a value of each type.</summary>
public sealed class DictionaryRecorder : IRecorder
{
    private readonly Dictionary<(string Key, Type Type), object?> _values = [];

    public T? Get<T>(string key, T? defaultValue) => _values.TryGetValue((key, typeof(T)), out var value) ? (T?)value : defaultValue;

    public bool Set<T>(string key, T value)
    {
        _values[(key, typeof(T))] = value;
        return true;
    }

    public bool HasKey(string key) => _values.Keys.Any(place => place.Key == key);

    public bool DeleteKey(string key)
    {
        var places = _values.Keys.Where(place => place.Key == key).ToArray();
        foreach (var place in places) _values.Remove(place);
        return places.Length > 0;
    }
}

/// <summary>Keeps values among all others that the player's device remembers. Whoever reads another type than was stored hears of it.</summary>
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
        var isThere = HasKey(key);
        Preferences.Current.DeleteKey(key);
        return isThere;
    }

    /// <summary>Stored as it is, and not as JSON.</summary>
    public static bool IsConcreteType([NotNullWhen(true)] object? obj) => obj is int or bool or float or string or DateTime;

    /// <param name="value">To be kept.</param>
    /// <param name="isConcreteType">See <see cref="IsConcreteType"/>.</param>
    /// <param name="serialized">Its JSON, if it needs any.</param>
    public static bool IsTypeValid<T>(T value, out bool isConcreteType, out string serialized)
    {
        (isConcreteType, serialized) = (IsConcreteType(value), "");
        if (isConcreteType) return true;
        try
        {
            serialized = JsonSerializer.Serialize(value);
            return true;
        }
        catch (Exception error) when (error is JsonException or NotSupportedException)
        {
            ColoredDebug.Log($"{typeof(T).FullName} can't be written as JSON.", DebugColor.Cyan);
            return false;
        }
    }
}
