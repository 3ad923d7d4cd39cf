using System.Text.Json;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Recorder;

public class PreferencesRecorder : IRecorder
{
    public virtual T? Get<T>(string key, T? defaultValue = default)
    {
        try
        {
            return StoredValue.Read(key, defaultValue);
        }
        catch (Exception error) when (error is FormatException or JsonException or NotSupportedException)
        {
            Debugger.Verbose($"PreferencesRecorder.Get: Invalid Type. {typeof(T).Name}");
            return defaultValue;
        }
    }

    public virtual bool Set<T>(string key, T value)
    {
        try
        {
            StoredValue.Write(key, value);
            return true;
        }
        catch (Exception error) when (error is JsonException or NotSupportedException)
        {
            Debugger.Verbose($"PreferencesRecorder.Set: Invalid Type. {typeof(T).Name}");
            return false;
        }
    }

    public virtual bool HasKey(string key) => Preferences.Current.HasKey(key);

    public virtual void DeleteKey(string key) => Preferences.Current.DeleteKey(key);

    public virtual void SaveAll() => Preferences.Current.Save();

    /// <summary>Deletes all preferences, including those that other code has stored.</summary>
    public virtual void DeleteAll() => Preferences.Current.DeleteAll();
}
