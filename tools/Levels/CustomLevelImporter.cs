using System.Globalization;
using System.Text.RegularExpressions;
using VelModule.GoogleSpreadSheet;

namespace Coppermere.Levels;

/// <summary>Imports the number of moves of each level from a CSV table. Nothing else in the level files changes.</summary>
internal static partial class CustomLevelImporter
{
    /// <summary>Header of the column with the number of moves.</summary>
    public const string Moves = "Allowed Moves";

    private const string Level = "Index";

    /// <param name="file">The CSV table. Other columns may be missing, and the rows can have any order.</param>
    /// <exception cref="FormatException">The table is invalid; the message contains the row. No level has changed.</exception>
    public static int Import(string file, string folder)
    {
        var changes = Csv.Read(ReadFile(file)) is [var heading, .. var rows]
            ? ReadMoves(heading, rows, LevelFile.NumberedIn(folder).ToLookup(level => level.Number, level => level.Path))
            : throw new FormatException($"{file} is empty.");
        foreach (var (path, level, moves, source) in changes)
        {
            var line = LineOfMoves().Match(source);
            if (line.Groups["moves"].Value == Table.Text(moves)) continue;
            Console.WriteLine($"Level #{level} move {line.Groups["moves"].Value} -> {moves}");
            var number = line.Groups["moves"];
            LevelFile.Replace(path, source[..number.Index] + Table.Text(moves) + source[(number.Index + number.Length)..]);
        }

        return 0;
    }

    private static string ReadFile(string file)
    {
        try
        {
            return File.ReadAllText(file);
        }
        catch (IOException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

    private static List<(string Path, int Level, int Moves, string Source)> ReadMoves(
        List<string> heading, List<List<string>> rows, ILookup<int, string> levels)
    {
        var (levelColumn, movesColumn) = (heading.IndexOf(Level), heading.IndexOf(Moves));
        if (levelColumn < 0 || movesColumn < 0) throw new FormatException($"The table needs the columns \"{Level}\" and \"{Moves}\".");
        var changes = new List<(string, int, int, string)>();
        foreach (var row in rows.Where(row => row.Exists(cell => cell.Length > 0)))
        {
            if (Number(row, levelColumn) is not { } level || Number(row, movesColumn) is not { } moves)
                throw new FormatException($"Level and moves must be positive integers in this row: {string.Join(", ", row.Take(8))}");
            var path = levels[level].FirstOrDefault() ?? throw new FormatException($"There is no level {level}.");
            var source = File.ReadAllText(path);
            if (!LineOfMoves().IsMatch(source)) throw new FormatException($"{path} has no line with its moves.");
            changes.Add((path, level, moves, source));
        }

        return changes;
    }

    private static int? Number(List<string> row, int column) =>
        int.TryParse(row.ElementAtOrDefault(column), CultureInfo.InvariantCulture, out var number) && number > 0 ? number : null;

    // Finds the number of moves in the text of a level. The first pattern is for text files, the second one for JSON files.
    [GeneratedRegex(@"^moves:[ \t]*(?<moves>\d+)|""allowedMove"":\s*(?<moves>\d+)", RegexOptions.Multiline)]
    private static partial Regex LineOfMoves();
}
