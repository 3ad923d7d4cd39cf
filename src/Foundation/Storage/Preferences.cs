using VovUzorudid.Diagnostics;

namespace Coppermere.Storage;

/// <summary>Stored integers, floats and strings by key. Reading a value as another type returns the default. Without a folder, nothing is saved.</summary>
public sealed class Preferences
{
    private readonly PreferenceFile? _file;
    private PreferenceValues _values;
    private readonly HashSet<string> _changed = [];
    private bool _isEmptied;
    private bool _isSaveRequested;
    private bool _hasWriteFailed;
    private long _nextTry; // earliest time to write again after an error, as Environment.TickCount64

    public Preferences(string? folder = null)
    {
        _file = folder is null ? null : new PreferenceFile(folder);
        var stored = _file is null ? new() : _file.Read();
        (_values, WasFileLocked) = (stored ?? new(), stored is null);
    }

    /// <summary>Preferences of the running game. The executable sets them before anything else.</summary>
    public static Preferences Current { get; set; } = new();

    /// <summary>Another copy of the game is using the folder. This copy can read the values, but doesn't save any.</summary>
    public bool IsOpenElsewhere { get; init; }

    /// <summary>
    /// Another program had locked the file when the game started, so no value could be read. Nothing is saved either: a new
    /// player must not replace the existing one. After <see cref="IsFileFreeNow"/> becomes true, a restart finds the old values again.
    /// </summary>
    public bool WasFileLocked { get; }

    /// <summary>No other program has locked the file now.</summary>
    public bool IsFileFreeNow => _file?.IsUnlocked != false;

    /// <summary>Nothing can be saved now. After disk errors, saving is tried again and again.</summary>
    public bool CannotSave => _hasWriteFailed || IsOpenElsewhere || WasFileLocked;

    /// <summary>Nothing can be saved because the player has no permission for the folder, for example if another user owns it.</summary>
    public bool IsAccessDenied => (_hasWriteFailed || WasFileLocked) && _file is { IsAccessDenied: true };

    /// <summary>Delay before the next try after a write error.</summary>
    public TimeSpan RetryDelay { get; init; } = TimeSpan.FromSeconds(5);

    public IReadOnlyList<string> Keys => [.. _values.Integers.Keys, .. _values.Reals.Keys, .. _values.Texts.Keys];

    public int GetInt(string key, int defaultValue = 0) => _values.Integers.GetValueOrDefault(key, defaultValue);

    public float GetFloat(string key, float defaultValue = 0) => _values.Reals.GetValueOrDefault(key, defaultValue);

    public string GetString(string key, string defaultValue = "") => _values.Texts.GetValueOrDefault(key, defaultValue);

    public void SetInt(string key, int value) => Set(_values.Integers, key, value);

    public void SetFloat(string key, float value) => Set(_values.Reals, key, value);

    /// <summary>Null is stored as an empty string.</summary>
    public void SetString(string key, string? value) => Set(_values.Texts, key, value ?? "");

    public bool HasKey(string key) => _values.Has(key);

    public void DeleteKey(string key)
    {
        if (_values.Remove(key)) _changed.Add(key);
    }

    /// <summary>Deletes all values. The next save also deletes the backup files.</summary>
    public void DeleteAll()
    {
        _values = new();
        _isEmptied = true;
    }

    /// <summary>Requests a save. Can be called after every change, because <see cref="Flush"/> writes the file once a frame.</summary>
    public void Save() => _isSaveRequested = true;

    /// <summary>Writes the file if a save was requested. Called before each frame is shown, so that nothing the player has seen is lost.</summary>
    /// <param name="isLast">The game is closing, so don't wait after an earlier write error.</param>
    public void Flush(bool isLast = false)
    {
        if (IsOpenElsewhere || WasFileLocked || !_isSaveRequested || (_hasWriteFailed && !isLast && Environment.TickCount64 < _nextTry)) return;
        _hasWriteFailed = _isSaveRequested = _file?.Write(_values, _isEmptied ? null : _changed) == false;
        if (_hasWriteFailed)
        {
            _nextTry = Environment.TickCount64 + (long)RetryDelay.TotalMilliseconds;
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
