using System.Globalization;
using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;

namespace Custom;

/// <summary>The files of the levels that are edited. Each form in which levels are kept has a class.</summary>
public abstract class LevelFolder(string path)
{
    private const string FirstText = "001.txt";

    public string Path { get; } = path;

    /// <summary>In the form that its files have. A new folder gets JSON.</summary>
    public static LevelFolder At(string path) => File.Exists(System.IO.Path.Combine(path, FirstText)) ? new TextLevelFolder(path) : new JsonLevelFolder(path);

    /// <summary>The levels of the project in which the game was built, or from which it was started; null elsewhere.</summary>
    public static LevelFolder? OfProject()
    {
        foreach (var start in (string[])[Directory.GetCurrentDirectory(), AppContext.BaseDirectory])
        {
            for (var folder = new DirectoryInfo(start); folder is not null; folder = folder.Parent)
            {
                var levels = System.IO.Path.Combine(folder.FullName, "levels");
                if (File.Exists(System.IO.Path.Combine(levels, FirstText))) return new TextLevelFolder(levels);
            }
        }

        return null;
    }

    public string FileOf(int level) => System.IO.Path.Combine(Path, NameOf(level) + ".txt");

    public bool Has(int level) => File.Exists(FileOf(level));

    /// <exception cref="FormatException">The file holds no level; the message tells what is wrong.</exception>
    /// <exception cref="IOException">It can't be read, or isn't there.</exception>
    public LevelData Read(int level, IGameInitializer game)
    {
        try
        {
            return Parse(File.ReadAllText(FileOf(level)), game);
        }
        catch (InvalidDataException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

    /// <summary>The whole file at once, or nothing: the former one stays until the new one is safe.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="data">A copy of what is on the board: it may be made shorter.</param>
    /// <param name="game">Whose level it is.</param>
    /// <exception cref="IOException">The former one is still there.</exception>
    public void Write(int level, LevelData data, IGameInitializer game)
    {
        var file = FileOf(level);
        var next = file + ".next";
        Directory.CreateDirectory(Path);
        using (var stream = File.Create(next))
        {
            stream.Write(System.Text.Encoding.UTF8.GetBytes(Print(data, game)));
            stream.Flush(flushToDisk: true);
        }

        File.Move(next, file, overwrite: true);
    }

    /// <summary>Without its extension.</summary>
    protected abstract string NameOf(int level);

    protected abstract LevelData Parse(string text, IGameInitializer game);

    protected abstract string Print(LevelData level, IGameInitializer game);
}

/// <summary>Levels as the game's own makers write them: 042.txt. What is noted at the top of a file is the level's description.</summary>
public sealed class TextLevelFolder(string path) : LevelFolder(path)
{
    private const string Note = "# ";

    protected override string NameOf(int level) => level.ToString("000", CultureInfo.InvariantCulture);

    protected override LevelData Parse(string text, IGameInitializer game)
    {
        var level = LevelText.Read(text, game);
        level.Description = string.Join('\n', text.ReplaceLineEndings("\n").Split('\n').TakeWhile(line => line.StartsWith('#')).Select(line => line[1..].Trim()));
        return level;
    }

    protected override string Print(LevelData level, IGameInitializer game)
    {
        foreach (var creator in level.Tiles!.SelectMany(tile => tile?.Entities ?? []).OfType<Creator>()) LeaveOutWhatIsOff(creator.Parameter);
        var notes = string.IsNullOrEmpty(level.Description) ? [] : level.Description.Split('\n');
        return string.Concat(notes.Select(line => $"{Note}{line}\n")) + LevelText.Print(level, game);
    }

    // On a board creators list all that they could make. The list comes back when the level is opened.
    private static void LeaveOutWhatIsOff(CreatorParameter parameter)
    {
        parameter.CreatorSelections?.RemoveAll(selection => !selection.Selected);
        if (parameter.CreatorSelections is []) parameter.CreatorSelections = null;
    }
}

/// <summary>Levels as other tools exchange them: 42.txt, in JSON.</summary>
public sealed class JsonLevelFolder(string path) : LevelFolder(path)
{
    protected override string NameOf(int level) => level.ToString(CultureInfo.InvariantCulture);

    protected override LevelData Parse(string text, IGameInitializer game) => JsonSerializationManager.Read(text, game);

    protected override string Print(LevelData level, IGameInitializer game) => JsonSerializationManager.Write(level, game);
}
