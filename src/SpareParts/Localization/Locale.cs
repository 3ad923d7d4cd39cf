using System.Text;
using Coppermere.Content;
using VelModule.Core;
using VelModule.Localization;
using VovUzorudid.Diagnostics;

namespace Coppermere.Localization;

/// <summary>An older table of texts, in five languages: a row for each, and the keys above.</summary>
public sealed class Locale
{
    private readonly Dictionary<string, string> _texts = [];

    public Locale()
    {
        Current = SystemLanguages.Current switch
        {
            SystemLanguage.Danish => LocaleType.DK,
            SystemLanguage.German => LocaleType.DE,
            SystemLanguage.Norwegian => LocaleType.NO,
            SystemLanguage.Swedish => LocaleType.SE,
            _ => LocaleType.EN,
        };
        LoadStringTable("platformCommonText");
        LoadStringTable("StringTable");
    }

    /// <summary>That of the row which is read.</summary>
    public string Name => Current.ToString();

    public LocaleType Current { get; }

    /// <summary>The key where there is no text.</summary>
    public string GetString(string key) => _texts.GetValueOrDefault(key, key);

    /// <summary>Adds another table. Where the player's language is missing, the last row stands in.</summary>
    /// <returns>Whether it ships with the game.</returns>
    public bool LoadStringTable(string name)
    {
        if (Resources.Current.Text(name) is not { } text)
        {
            Debugger.Info($"stringTable [{name}] not found");
            return false;
        }
        using var table = new CsvFileReader(new MemoryStream(Encoding.UTF8.GetBytes(text)));
        List<string> keys = [], row = [];
        table.ReadRow(keys);
        while (table.ReadRow(row) && row[0] != Name) { }
        foreach (var (key, value) in keys.Zip(row).Skip(1)) _texts[key] = value;
        if (row.Count < keys.Count) Debugger.Error($"Miss match Locale String Table : {keys[row.Count]}");
        return true;
    }
}
