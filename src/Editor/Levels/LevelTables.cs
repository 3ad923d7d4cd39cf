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
    private const string Sets = "sets"; // contains a folder for each set of levels; all sets share the table of difficulties

    private readonly string _folder;
    private readonly string _set = Master;
    private IReadOnlyDictionary<int, Difficulty> _difficulties = new Dictionary<int, Difficulty>();
    private string? _difficultyText;
    private string? _lessons;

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

    public bool HasTutorial(int level) => _lessons is not null && Regex.IsMatch(_lessons, $"\"levelIndex\"\\s*:\\s*{level}\\b");

    /// <summary>Reads the tables again.</summary>
    /// <returns>Whether they have changed.</returns>
    public bool Reload()
    {
        var (difficulties, lessons) = (_difficultyText, _lessons);
        (_difficultyText, _lessons) = (Read(DifficultyFile), Read(LessonFile(_set)) ?? Read(LessonFile(Master)));
        if (_difficultyText != difficulties) ParseDifficulties();
        return (difficulties, lessons) != (_difficultyText, _lessons);
    }

    /// <summary>Changes only the row of this level, because other programs may have changed other rows.</summary>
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

    /// <summary>Keeps all other rows exactly as they are. Rows are ordered by level; normal levels have none.</summary>
    internal static string Change(string table, int level, Difficulty difficulty)
    {
        var rows = Row().Matches(table).ToArray();
        var place = Array.FindLastIndex(rows, row => NumberOf(row) == level); // if there are several, the last one counts
        if (difficulty == Difficulty.NORMAL) return place < 0 ? table : Change(Remove(table, rows, place), level, difficulty);

        var word = $"\"{difficulty}\"";
        if (place >= 0) return Put(table, rows[place].Groups["word"].Index, rows[place].Groups["word"].Length, word);
        var (first, last) = (table.IndexOf('{') + 1, table.LastIndexOf('}'));
        var row = $"\"{level}\": {word}";
        if (rows is []) return Put(table, first, last - first, $"\n  {row}\n");
        var gap = table[first..rows[0].Index];
        return Array.Find(rows, other => NumberOf(other) > level) is { } next
            ? table.Insert(next.Index, $"{row},{gap}")
            : table.Insert(EndOf(rows[^1]), $",{gap}{row}");
    }

    private static string Remove(string table, Match[] rows, int place)
    {
        if (rows.Length == 1) return Put(table, table.IndexOf('{') + 1, table.LastIndexOf('}') - table.IndexOf('{') - 1, "");
        var (from, to) = place + 1 < rows.Length ? (rows[place].Index, rows[place + 1].Index) : (EndOf(rows[place - 1]), EndOf(rows[place]));
        return Put(table, from, to - from, "");
    }

    private static string Put(string text, int index, int length, string other) => text.Remove(index, length).Insert(index, other);

    private static int NumberOf(Match row) => int.Parse(row.Groups["level"].ValueSpan, CultureInfo.InvariantCulture);

    private static int EndOf(Match row) => row.Index + row.Length;

    [GeneratedRegex("""
        "(?<level>\d+)"\s*:\s*(?<word>"\w*"|\d+)
        """)]
    private static partial Regex Row();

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

    private string LessonFile(string set) => Path.Combine(_folder, $"TutorialData{set}.json");

    // Returns null if there is no file, and an empty text if it can't be read.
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
