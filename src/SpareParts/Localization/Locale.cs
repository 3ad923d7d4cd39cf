using System.Text;
using Coppermere.Content;
using VelModule.Core;
using VelModule.Localization;
using VovUzorudid.Diagnostics;

namespace Coppermere.Localization;

/// <summary>Old table of texts in five languages, with a row for each language and the keys in the first row.</summary>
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

    /// <summary>Name of the row with the player's language in the text tables, such as "DE".</summary>
    public string Name => Current.ToString();

    public LocaleType Current { get; }

    /// <summary>Returns the key itself if it has no text.</summary>
    public string GetString(string key) => _texts.GetValueOrDefault(key, key);

    /// <summary>Adds the texts of another table. Uses its last row if the player's language is missing.</summary>
    /// <returns>False if the game has no such table.</returns>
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
