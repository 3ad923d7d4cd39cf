using System.Globalization;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Core;

/// <summary>A date in whole seconds. It keeps no zone: who stores it knows which one it means.</summary>
public sealed class DateTimePreferences
{
    private readonly string _key;
    private readonly DateTime _defaultValue;

    public DateTimePreferences(string key, DateTime defaultValue)
    {
        Debugger.Assert(key.Length > 0, "DateTimePreferences is null");
        _key = key;
        _defaultValue = defaultValue;
    }

    public DateTime Get() =>
        DateTime.TryParse(Preferences.Current.GetString(_key), CultureInfo.InvariantCulture, out var date)
            ? date
            : _defaultValue;

    public void Set(DateTime date) =>
        Preferences.Current.SetString(_key, date.ToString(CultureInfo.InvariantCulture));

    /// <summary>Takes the time from the player's own clock.</summary>
    public void SetNow() => Set(TimeProvider.System.GetLocalNow().DateTime);
}
