using Utility;
using VovUzorudid.Diagnostics;

namespace VelModule.Localization;

/// <summary>Texts by language and key. Where a language lacks one, English stands in.</summary>
public sealed class LocalizationString
{
    private const string Columns = "Language"; // the entry that tells which language each of the following values is in

    private readonly Dictionary<(SystemLanguage Language, string Key), string> _strings = [];

    /// <param name="jsonText">A list of entries with a "key" and its "values".</param>
    public void LoadStringInfosFromJson(string jsonText)
    {
        var languages = new List<SystemLanguage>();
        foreach (var entry in SerializeHelper.Deserialize<LocalizationStringInfo[]>(jsonText) ?? [])
        {
            if (entry.key == Columns)
            {
                languages.AddRange(entry.values.Select(SystemLanguages.Read));
                continue;
            }
            foreach (var (language, text) in languages.Zip(entry.values))
                if (!_strings.TryAdd((language, entry.key), text)) Debugger.Error($"exception: stringKey: '[{language}, {entry.key}]' is there twice.");
        }
    }

    public string GetString(SystemLanguage language, string key)
    {
        if (TryGetString(language, key, out var text) || TryGetString(SystemLanguage.English, key, out text)) return text;
        Debugger.Error($"LocalizationString Not Found: {key}");
        return key;
    }

    /// <param name="language">No other will do.</param>
    /// <param name="key">Of the text.</param>
    /// <param name="message">The key where there is no text.</param>
    public bool TryGetString(SystemLanguage language, string key, out string message)
    {
        var isThere = _strings.TryGetValue((language, key), out var text);
        message = text ?? key;
        return isThere;
    }

    private sealed class LocalizationStringInfo
    {
        public string key = "";
        public string[] values = [];
    }
}
