using System.Globalization;
using VovUzorudid.Diagnostics;

namespace VelModule.Recorder;

public class MemoryRecorder : IRecorder
{
    private readonly Dictionary<string, object?> _records = [];

    protected IEnumerable<string> Keys => _records.Keys;

    public virtual T? Get<T>(string key, T? defaultValue = default)
    {
        if (!_records.TryGetValue(key, out var value)) return defaultValue;
        if (value is T fitting) return fitting;
        if (value is null && default(T) is null) return default;
        try
        {
            if (defaultValue is int or long or float or double) return (T)Convert.ChangeType(value!, typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is InvalidCastException or FormatException or OverflowException)
        {
        }

        Debugger.Verbose($"MemoryRecorder.Get: Invalid Type: {key}, {value} is not of type {typeof(T).Name}");
        return defaultValue;
    }

    public virtual bool Set<T>(string key, T value)
    {
        _records[key] = value;
        return true;
    }

    public virtual bool HasKey(string key) => _records.ContainsKey(key);

    public virtual void DeleteKey(string key) => _records.Remove(key);

    public virtual void SaveAll() { }

    public virtual void DeleteAll() => _records.Clear();
}
