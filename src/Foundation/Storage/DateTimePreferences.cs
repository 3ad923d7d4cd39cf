using System.Globalization;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.Core;

/// <summary>Stored date in whole seconds, without a time zone. Callers must know which zone they mean.</summary>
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

    /// <summary>Stores the current local time.</summary>
    public void SetNow() => Set(TimeProvider.System.GetLocalNow().DateTime);
}
