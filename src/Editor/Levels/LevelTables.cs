using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Coppermere.Player;

namespace Custom;

/// <summary>
/// What players' game is told about the levels of a folder, beside their files: which are hard, and which have lessons. Others may write
/// there too.
/// </summary>
internal sealed partial class LevelTables
{
    private const string Master = "Master";
    private const string Sets = "sets"; // below the levels, a folder for each: they share the table of difficulties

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
        Follow();
    }

    /// <summary>Without such a table, levels keep by themselves how hard they are.</summary>
    public bool TellDifficulty => _difficultyText is not null;

    /// <summary>Why nobody can read which levels are hard; null if one can.</summary>
    public string? Fault { get; private set; }

    private string DifficultyFile => Path.Combine(_folder, "LevelsDifficulty.json");

    public Difficulty DifficultyOf(int level) => _difficulties.GetValueOrDefault(level);

    public bool HasLesson(int level) => _lessons is not null && Regex.IsMatch(_lessons, $"\"levelIndex\"\\s*:\\s*{level}\\b");

    /// <returns>Whether something else is written there than before.</returns>
    public bool Follow()
    {
        var (difficulties, lessons) = (_difficultyText, _lessons);
        (_difficultyText, _lessons) = (Read(DifficultyFile), Read(LessonFile(_set)) ?? Read(LessonFile(Master)));
        if (_difficultyText != difficulties) Learn();
        return (difficulties, lessons) != (_difficultyText, _lessons);
    }

    /// <summary>Only this level's row: others may have written theirs meanwhile.</summary>
    /// <exception cref="FormatException">The table is damaged, and stays as it is.</exception>
    /// <exception cref="IOException">It can't be written.</exception>
    public void Write(int level, Difficulty difficulty)
    {
        Follow();
        if (Fault is not null) throw new FormatException(Fault);
        var text = Change(_difficultyText ?? "{}\n", level, difficulty);
        if (text != _difficultyText) LevelFolder.Replace(DifficultyFile, text);
        Follow();
    }

    /// <summary>Leaves all other rows to the letter. They stand in the order of the levels, and normal ones have none.</summary>
    internal static string Change(string table, int level, Difficulty difficulty)
    {
        var rows = Row().Matches(table).ToArray();
        var place = Array.FindLastIndex(rows, row => NumberOf(row) == level); // of two the last one counts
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

    private void Learn()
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

    // Null: there is none.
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
