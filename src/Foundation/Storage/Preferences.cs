using VovUzorudid.Diagnostics;

namespace Coppermere.Storage;

/// <summary>
/// Integers, reals and texts by key that outlive the process. A value read as another kind than it was stored as gives
/// the default. Without a folder everything is forgotten at the end.
/// </summary>
public sealed class Preferences
{
    private readonly PreferenceFile? _file;
    private PreferenceValues _values;
    private readonly HashSet<string> _changed = [];
    private bool _isEmptied;
    private bool _saveAsked;
    private bool _isRefused;
    private long _nextTry; // the time after a refusal, in milliseconds

    public Preferences(string? folder = null)
    {
        _file = folder is null ? null : new PreferenceFile(folder);
        var stored = _file is null ? new() : _file.Read();
        (_values, IsHeld) = (stored ?? new(), stored is null);
    }

    /// <summary>The preferences of the running game. The executable opens the player's own before all else.</summary>
    public static Preferences Current { get; set; } = new();

    /// <summary>Another copy of the game has the folder: this one knows what is in it, and keeps nothing itself.</summary>
    public bool IsGuest { get; init; }

    /// <summary>
    /// Another program held the stored values when the game began. It knows none of them, and keeps nothing either: a new player
    /// must not take the place of the one who is there. The next start finds him, as soon as the values are <see cref="IsFree"/>.
    /// </summary>
    public bool IsHeld { get; }

    /// <summary>No other program holds what is stored now.</summary>
    public bool IsFree => _file?.IsFree != false;

    /// <summary>Nothing can be kept at the moment. Where the disk is to blame, it is tried again and again.</summary>
    public bool IsRefused => _isRefused || IsGuest || IsHeld;

    /// <summary>Nothing can be kept because the player has no right to his own folder, as when it belongs to somebody else.</summary>
    public bool IsForbidden => (_isRefused || IsHeld) && _file is { IsForbidden: true };

    /// <summary>How long to wait after a refusal.</summary>
    public TimeSpan BetweenTries { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>The keys of all that is stored, as it is now.</summary>
    public IReadOnlyList<string> Keys => [.. _values.Integers.Keys, .. _values.Reals.Keys, .. _values.Texts.Keys];

    public int GetInt(string key, int defaultValue = 0) => _values.Integers.GetValueOrDefault(key, defaultValue);

    public float GetFloat(string key, float defaultValue = 0) => _values.Reals.GetValueOrDefault(key, defaultValue);

    public string GetString(string key, string defaultValue = "") => _values.Texts.GetValueOrDefault(key, defaultValue);

    public void SetInt(string key, int value) => Set(_values.Integers, key, value);

    public void SetFloat(string key, float value) => Set(_values.Reals, key, value);

    /// <summary>Nothing is stored as an empty text.</summary>
    public void SetString(string key, string? value) => Set(_values.Texts, key, value ?? "");

    public bool HasKey(string key) => _values.Has(key);

    public void DeleteKey(string key)
    {
        if (_values.Remove(key)) _changed.Add(key);
    }

    /// <summary>Nothing is left, nor is a copy: whoever calls saves.</summary>
    public void DeleteAll()
    {
        _values = new();
        _isEmptied = true;
    }

    /// <summary>Cheap after every change: the file is written once, by the <see cref="Flush"/> of this frame.</summary>
    public void Save() => _saveAsked = true;

    /// <summary>The frame loop calls it before it shows the frame: what the player has seen is never lost.</summary>
    /// <param name="isLast">There is no later: a refusal is no reason to wait.</param>
    public void Flush(bool isLast = false)
    {
        if (IsGuest || IsHeld || !_saveAsked || (_isRefused && !isLast && Environment.TickCount64 < _nextTry)) return;
        _isRefused = _saveAsked = _file?.Write(_values, _isEmptied ? null : _changed) == false;
        if (_isRefused)
        {
            _nextTry = Environment.TickCount64 + (long)BetweenTries.TotalMilliseconds;
            return;
        }
        _changed.Clear();
        _isEmptied = false;
        Debugger.Verbose("Preferences are stored");
    }

    private void Set<T>(Dictionary<string, T> kind, string key, T value)
    {
        if (!kind.ContainsKey(key)) _values.Remove(key);
        kind[key] = value;
        _changed.Add(key);
    }
}
