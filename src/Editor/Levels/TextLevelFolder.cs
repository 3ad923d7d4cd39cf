using Dovudaz.BaseSerializer;

namespace Custom;

/// <summary>Levels in the format of the game's own levels: 042.txt. The comments at the top of a file are the level's description.</summary>
public sealed class TextLevelFolder(string path) : LevelFolder(path)
{
    private const string Symbol = "symbol:";

    private readonly string[] _names = NamesIn(path);

    /// <summary>Returns the names of level files that aren't numbers, in alphabetical order. The editor opens them as levels 1, 2 and so on.</summary>
    public static string[] NamesIn(string path) => !Directory.Exists(path) ? [] :
    [
        .. Directory.EnumerateFiles(path, "*.txt")
            .Where(file => !IsNumbered(file) && HasBoard(file))
            .Select(file => System.IO.Path.GetFileNameWithoutExtension(file))
            .Order(StringComparer.Ordinal),
    ];

    /// <summary>Returns whether the folder contains numbered levels, all of them in this format. Level 1 may be missing, as in a set of levels.</summary>
    public static bool HasNumbersIn(string path) =>
        Directory.Exists(path) && Directory.GetFiles(path, "*.txt").Where(IsNumbered).ToArray() is [_, ..] levels && Array.TrueForAll(levels, HasBoard);

    protected override string NameOf(int level) => _names.ElementAtOrDefault(level - 1) ?? $"{level:000}";

    protected override LevelData Parse(string text, IGameInitializer game)
    {
        var level = LevelText.Read(text, game);
        level.Description = string.Join('\n', text.ReplaceLineEndings("\n").Split('\n').TakeWhile(IsComment).Select(line => line[1..].Trim()));
        return level;
    }

    protected override string Print(LevelData level, IGameInitializer game, string? written)
    {
        var comments = string.IsNullOrEmpty(level.Description) ? [] : level.Description.Split('\n');
        return string.Concat(comments.Select(line => $"# {line}".TrimEnd() + "\n")) + (PrintInStyleOf(written, level, game) ?? Print(level, game, []));
    }

    // Prints a changed level in the style of its handwritten text. Returns null if that text can't be adapted to the changes.
    private static string? PrintInStyleOf(string? written, LevelData level, IGameInitializer game)
    {
        if (written is null) return null;
        string[] lines = [.. written.ReplaceLineEndings("\n").Split('\n').SkipWhile(IsComment)];
        string[] symbols = [.. lines.Where(line => line.StartsWith(Symbol, StringComparison.Ordinal)).Select(line => line[Symbol.Length..].Trim())];
        try
        {
            var text = string.Join('\n', lines);
            var after = Print(level, game, symbols);
            var changed = LevelTextPatcher.Change(text, PrintAgain(text, game, symbols), after);
            return PrintAgain(changed, game, symbols) == after ? changed : null;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            return null; // the old text is damaged, perhaps by another program
        }
    }

    private static string PrintAgain(string text, IGameInitializer game, string[] symbols)
    {
        var board = new EditGameController(game);
        LevelConverter.Load(LevelText.Read(text, game), board);
        return Print(LevelConverter.Save(board), game, symbols);
    }

    private static string Print(LevelData level, IGameInitializer game, string[] symbols)
    {
        foreach (var creator in level.Tiles!.SelectMany(tile => tile?.Entities ?? []).OfType<Creator>()) RemoveUnselected(creator.Parameter);
        return LevelText.Print(level, game, symbols);
    }

    private static bool IsNumbered(string file) => int.TryParse(System.IO.Path.GetFileNameWithoutExtension(file), out _);

    // Returns whether the file is a level in this format.
    private static bool HasBoard(string file) => File.ReadLines(file).Any(line => line.Trim() == "board:");

    private static bool IsComment(string line) => line.StartsWith('#');

    // On the editor's board, a creator lists all pieces that it could make. The file needs only the selected ones: the list is
    // completed on loading.
    private static void RemoveUnselected(CreatorParameter parameter)
    {
        parameter.CreatorSelections?.RemoveAll(selection => !selection.Selected);
        if (parameter.CreatorSelections is []) parameter.CreatorSelections = null;
    }
}
