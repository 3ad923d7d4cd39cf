using Coppermere.Storage;

namespace VelModule.Recorder;

/// <summary>Stores values in the preferences and knows which of them are its own.</summary>
/// <param name="prefix">Prefix of the two keys that hold the list of its keys and its version.</param>
public class PreferencesDocument(string prefix) : PreferencesRecorder, IDocument
{
    private readonly string _keysKey = prefix + "PreferencesDocument_Keys";
    private readonly string _versionKey = prefix + "PreferencesDocument_Version";

    private HashSet<string> Keys => field ??= [.. Get<string[]>(_keysKey) ?? []];

    public virtual int Version => Get(_versionKey, 0);

    /// <summary>Includes keys that were deleted one by one, and after the first <see cref="SaveAll"/> also the document's own two keys.</summary>
    public virtual IEnumerable<string> GetKeys() => Keys;

    public override bool Set<T>(string key, T value)
    {
        Keys.Add(key);
        return base.Set(key, value);
    }

    public override void SaveAll()
    {
        Set(_versionKey, Version + 1);
        Keys.Add(_keysKey);
        Set(_keysKey, Keys.ToArray());
        base.SaveAll();
    }

    /// <summary>Deletes only the document's own values.</summary>
    public override void DeleteAll()
    {
        foreach (var key in Keys) Preferences.Current.DeleteKey(key);
        Keys.Clear();
        base.SaveAll();
    }
}
