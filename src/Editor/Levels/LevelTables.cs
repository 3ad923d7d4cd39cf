using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Coppermere.Player;

namespace Custom;

/// <summary>
/// Tables next to the level files, from which the game reads which levels are hard and which have tutorials. Other programs
/// can change them at any time.
/// </summary>
internal sealed partial class LevelTables
{
    private const string Master = "Master";
    private const string Sets = "sets"; // folder with a subfolder for each set of levels; all sets share one table of difficulties

    private readonly string _folder;
    private readonly string _set = Master;
    private IReadOnlyDictionary<int, Difficulty> _difficulties = new Dictionary<int, Difficulty>();
    private string? _difficultyText;
    private string? _tutorials;

    public LevelTables(string folder)
    {
        _folder = Path.GetFullPath(folder);
        if (Path.GetDirectoryName(_folder) is { } parent && Path.GetFileName(parent) == Sets)
            (_folder, _set) = (Path.GetDirectoryName(parent)!, Path.GetFileName(_folder));
        Reload();
    }

    /// <summary>There is a table of difficulties. Without one, each level stores its own.</summary>
    public bool HasDifficultyTable => _difficultyText is not null;

    /// <summary>Why the table of difficulties can't be read; null if it can.</summary>
    public string? Fault { get; private set; }

    private string DifficultyFile => Path.Combine(_folder, "LevelsDifficulty.json");

    public Difficulty DifficultyOf(int level) => _difficulties.GetValueOrDefault(level);

    public bool HasTutorial(int level) => _tutorials is not null && Regex.IsMatch(_tutorials, $"\"levelIndex\"\\s*:\\s*{level}\\b");

    /// <summary>Reads the tables of difficulties and tutorials again.</summary>
    /// <returns>Whether they have changed.</returns>
    public bool Reload()
    {
        var (difficulties, tutorials) = (_difficultyText, _tutorials);
        (_difficultyText, _tutorials) = (Read(DifficultyFile), Read(TutorialFile(_set)) ?? Read(TutorialFile(Master)));
        if (_difficultyText != difficulties) ParseDifficulties();
        return (difficulties, tutorials) != (_difficultyText, _tutorials);
    }

    /// <summary>Stores a level's difficulty. Changes only the row of this level, because other programs may have changed other rows.</summary>
    /// <exception cref="FormatException">The table is damaged, and isn't changed.</exception>
    /// <exception cref="IOException">The table can't be written.</exception>
    public void Write(int level, Difficulty difficulty)
    {
        Reload();
        if (Fault is not null) throw new FormatException(Fault);
        var text = Change(_difficultyText ?? "{}\n", level, difficulty);
        if (text != _difficultyText) LevelFolder.Replace(DifficultyFile, text);
        Reload();
    }

    /// <summary>Sets a level's row in the table of difficulties. Rows are ordered by level; normal levels have no row.</summary>
    internal static string Change(string table, int level, Difficulty difficulty)
    {
        var rows = RowPattern().Matches(table).ToArray();
        var index = Array.FindLastIndex(rows, row => NumberOf(row) == level); // if the level has several rows, the game uses the last one
        if (difficulty == Difficulty.NORMAL)
            return index < 0 ? table : Change(Remove(table, rows, index), level, difficulty); // removes one row, and calls itself until the level has none left

        var value = $"\"{difficulty}\"";
        if (index >= 0) return Replace(table, rows[index].Groups["value"].Index, rows[index].Groups["value"].Length, value);
        var (first, last) = (table.IndexOf('{') + 1, table.LastIndexOf('}'));
        var row = $"\"{level}\": {value}";
        if (rows is []) return Replace(table, first, last - first, $"\n  {row}\n");
        var whitespace = table[first..rows[0].Index];
        return Array.Find(rows, other => NumberOf(other) > level) is { } next
            ? table.Insert(next.Index, $"{row},{whitespace}")
            : table.Insert(EndOf(rows[^1]), $",{whitespace}{row}");
    }

    private static string Remove(string table, Match[] rows, int index)
    {
        if (rows.Length == 1) return Replace(table, table.IndexOf('{') + 1, table.LastIndexOf('}') - table.IndexOf('{') - 1, "");
        var (from, to) = index + 1 < rows.Length ? (rows[index].Index, rows[index + 1].Index) : (EndOf(rows[index - 1]), EndOf(rows[index]));
        return Replace(table, from, to - from, "");
    }

    private static string Replace(string text, int index, int length, string newText) => text.Remove(index, length).Insert(index, newText);

    private static int NumberOf(Match row) => int.Parse(row.Groups["level"].ValueSpan, CultureInfo.InvariantCulture);

    private static int EndOf(Match row) => row.Index + row.Length;

    [GeneratedRegex("""
        "(?<level>\d+)"\s*:\s*(?<value>"\w*"|\d+)
        """)]
    private static partial Regex RowPattern();

    private void ParseDifficulties()
    {
        (_difficulties, Fault) = (new Dictionary<int, Difficulty>(), null);
        if (_difficultyText is null) return;
        try
        {
            _difficulties = LevelDifficultyHelper.Read(_difficultyText);
        }
        catch (JsonException error)
        {
            Fault = $"{DifficultyFile}\n{error.Message}";
        }
    }

    private string TutorialFile(string set) => Path.Combine(_folder, $"TutorialData{set}.json");

    // Returns the content of a file: null if there is no file, empty if it can't be read.
    private static string? Read(string file)
    {
        try
        {
            return File.Exists(file) ? File.ReadAllText(file) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
