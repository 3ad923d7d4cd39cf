using System.Text.Json.Serialization;
using Utility;
using VovUzorudid.Diagnostics;

namespace VelModule.Localization;

/// <summary>Texts by language and key. Where a language lacks one, English stands in.</summary>
public sealed class LocalizationString
{
    private const string Columns = "Language"; // the entry that tells which language each of the following values is in

    private readonly Dictionary<LocalizationStringKey, string> _strings = [];

    /// <param name="jsonText">A list of <see cref="LocalizationStringInfo"/>.</param>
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
                    Debugger.Error($"exception: stringKey: '{key}' is there twice.");
        }
    }

    public void ClearStringInfos() => _strings.Clear();

    public string GetString(SystemLanguage language, string key)
    {
        if (TryGetString(language, key, out var text) || TryGetString(SystemLanguage.English, key, out text)) return text;
        Debugger.Error($"LocalizationString Not Found: {key}");
        return key;
    }

    /// <param name="language">No other will do.</param>
    /// <param name="key">The key of the text.</param>
    /// <param name="message">The key where there is no text.</param>
    public bool TryGetString(SystemLanguage language, string key, out string message)
    {
        var isThere = _strings.TryGetValue(new(language, key), out var text);
        message = text ?? key;
        return isThere;
    }
}

/// <summary>A text in all its languages.</summary>
public sealed class LocalizationStringInfo
{
    [JsonPropertyName("key")]
    public string Key { get; init; } = "";

    [JsonPropertyName("values")]
    public IReadOnlyList<string> Values { get; init; } = [];
}

/// <summary>A text in one of them.</summary>
public readonly record struct LocalizationStringKey(SystemLanguage Language, string Key)
{
    public override string ToString() => $"[{Language}, {Key}]";
}
