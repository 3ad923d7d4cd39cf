using System.Text.Json.Serialization;
using Utility;
using VovUzorudid.Diagnostics;

namespace VelModule.Localization;

/// <summary>Texts by language and key. English is the fallback.</summary>
public sealed class LocalizationString
{
    private const string Columns = "Language"; // the entry with this key lists the languages, in the order of the texts in later entries

    private readonly Dictionary<LocalizationStringKey, string> _strings = [];

    /// <param name="jsonText">JSON array of <see cref="LocalizationStringInfo"/>.</param>
    public void LoadStringInfosFromJson(string jsonText) => LoadStringInfos(SerializeHelper.Deserialize<LocalizationStringInfo[]>(jsonText) ?? []);

    public void LoadStringInfos(IEnumerable<LocalizationStringInfo> entries)
    {
        var languages = new List<SystemLanguage>();
        foreach (var entry in entries)
        {
            if (entry.Key == Columns)
            {
                languages.AddRange(entry.Values.Select(SystemLanguages.Read));
                continue;
            }
            foreach (var (language, text) in languages.Zip(entry.Values))
                if (new LocalizationStringKey(language, entry.Key) is var key && !_strings.TryAdd(key, text))
                    Debugger.Error($"exception: stringKey: '{key}' is defined twice.");
        }
    }

    public void ClearStringInfos() => _strings.Clear();

    public string GetString(SystemLanguage language, string key)
    {
        if (TryGetString(language, key, out var text) || TryGetString(SystemLanguage.English, key, out text)) return text;
        Debugger.Error($"LocalizationString Not Found: {key}");
        return key;
    }

    /// <param name="language">Only this language is searched, without a fallback to English.</param>
    /// <param name="message">Receives the text, or the key if there is no text.</param>
    public bool TryGetString(SystemLanguage language, string key, out string message)
    {
        var isFound = _strings.TryGetValue(new(language, key), out var text);
        message = text ?? key;
        return isFound;
    }
}

public sealed class LocalizationStringInfo
{
    [JsonPropertyName("key")]
    public string Key { get; init; } = "";

    [JsonPropertyName("values")]
    public IReadOnlyList<string> Values { get; init; } = [];
}

public readonly record struct LocalizationStringKey(SystemLanguage Language, string Key)
{
    public override string ToString() => $"[{Language}, {Key}]";
}
