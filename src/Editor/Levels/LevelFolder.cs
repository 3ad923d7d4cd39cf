using System.Globalization;
using Coppermere.Storage;
using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using VovUzorudid.Diagnostics;

namespace Custom;

/// <summary>The files of the levels that are edited. Each form in which levels are kept has a class.</summary>
public abstract class LevelFolder(string path)
{
    private const string FirstText = "001.txt";
    private const string Former = ".before"; // what the last save has overwritten
    private const string Unsaved = ".unsaved";

    private readonly string _editor = "." + Guid.NewGuid().ToString("N")[..6]; // others may have opened the same folder

    public string Path { get; } = path;

    /// <summary>In the form that its files have. A new folder gets JSON.</summary>
    public static LevelFolder At(string path) =>
        File.Exists(System.IO.Path.Combine(path, FirstText)) || TextLevelFolder.NamesIn(path).Length > 0
            ? new TextLevelFolder(path)
            : new JsonLevelFolder(path);

    /// <summary>The levels of the project in which the game was built, or from which it was started; null elsewhere.</summary>
    public static LevelFolder? OfProject()
    {
        foreach (var start in (string[])[Directory.GetCurrentDirectory(), AppContext.BaseDirectory])
        {
            for (var folder = new DirectoryInfo(start); folder is not null; folder = folder.Parent)
            {
                foreach (var directory in ConfigurationUtility.GetCurrentConfiguration().TextAssetDirectories)
                {
                    var levels = System.IO.Path.Combine(folder.FullName, directory);
                    if (File.Exists(System.IO.Path.Combine(levels, FirstText))) return new TextLevelFolder(levels);
                }
            }
        }

        return null;
    }

    public string FileOf(int level) => System.IO.Path.Combine(Path, NameOf(level) + ".txt");

    /// <summary>As a file, or at least as a draft.</summary>
    public bool Has(int level) => File.Exists(FileOf(level)) || DraftsOf(level).Any();

    /// <summary>The first number after this one that has no file.</summary>
    public int FindEmptyIndex(int level) => Enumerable.Range(level + 1, int.MaxValue - level).First(next => !Has(next));

    /// <summary>What its file holds now; null if there is none.</summary>
    /// <exception cref="IOException">It can't be read.</exception>
    public string? TextOf(int level) => ReadText(FileOf(level));

    /// <exception cref="FormatException">The file holds no level; the message tells what is wrong.</exception>
    /// <exception cref="IOException">It can't be read, or isn't there.</exception>
    public LevelData Read(int level, IGameInitializer game) => ParseSafely(File.ReadAllText(FileOf(level)), game);

    /// <summary>Why a file that is there holds no level; null if it does.</summary>
    public string? FindFault(int level, IGameInitializer game)
    {
        try
        {
            LevelConverter.Load(Read(level, game), new EditGameController(game));
            return null;
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            return error.Message;
        }
    }

    /// <summary>The whole file at once, or nothing: the former one stays until the new one is safe, and its text can be had again.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="data">A copy of what is on the board: it may be made shorter.</param>
    /// <param name="game">Whose level it is.</param>
    /// <param name="written">The level's text as it was opened. What hasn't changed keeps its words.</param>
    /// <returns>What the file holds now.</returns>
    /// <exception cref="IOException">The former one is still there.</exception>
    public string Write(int level, LevelData data, IGameInitializer game, string? written = null)
    {
        var text = Print(data, game, written);
        if (TextOf(level) is { } former && former != text) Replace(SideFile(level, Former), former);
        Replace(FileOf(level), text);
        return text;
    }

    // Beside the files

    public bool HasFormer(int level) => File.Exists(SideFile(level, Former));

    /// <summary>The level as its file was before it was last overwritten.</summary>
    /// <inheritdoc cref="Read"/>
    public LevelData ReadFormer(int level, IGameInitializer game) => ParseSafely(File.ReadAllText(SideFile(level, Former)), game);

    /// <summary>Keeps what isn't saved, for the case that nobody can be asked any more.</summary>
    /// <returns>The file. No other editor has the same.</returns>
    /// <exception cref="IOException">It can't be written.</exception>
    internal string KeepDraft(int level, Draft draft)
    {
        var file = SideFile(level, _editor + Unsaved);
        Replace(file, draft.Print());
        return file;
    }

    /// <summary>The newest that can be read; null if there is none.</summary>
    internal Draft? ReadDraft(int level, IGameInitializer game) =>
        DraftsOf(level).OrderByDescending(File.GetLastWriteTimeUtc).Select(file => ReadDraft(file, game)).FirstOrDefault(draft => draft is not null);

    /// <summary>It is saved, or nobody wants it.</summary>
    internal static void DropDraft(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Warning($"An old draft stays: {error.Message}"); // it will be offered again
        }
    }

    /// <summary>The name of the level's file, without its extension.</summary>
    protected abstract string NameOf(int level);

    protected abstract LevelData Parse(string text, IGameInitializer game);

    protected abstract string Print(LevelData level, IGameInitializer game, string? written);

    private LevelData ParseSafely(string text, IGameInitializer game)
    {
        try
        {
            return Parse(text, game);
        }
        catch (InvalidDataException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

    // "042.3fa9c1.unsaved": one for each editor that has left the level, or has it open. Older ones wrote "042.unsaved".
    private IEnumerable<string> DraftsOf(int level)
    {
        var name = NameOf(level);
        return !Directory.Exists(Path) ? [] : Directory.EnumerateFiles(Path, $"{name}.*").Where(file =>
            System.IO.Path.GetExtension(file) == Unsaved
            && System.IO.Path.GetFileNameWithoutExtension(file) is var owned && (owned == name || System.IO.Path.GetFileNameWithoutExtension(owned) == name));
    }

    private static Draft? ReadDraft(string file, IGameInitializer game)
    {
        try
        {
            var draft = Draft.Parse(File.ReadAllText(file)) with { File = file };
            LevelConverter.Load(JsonSerializationManager.Read(draft.Level, game), new EditGameController(game)); // a damaged one must not hide the file
            return draft;
        }
        catch (Exception error) when (error is InvalidDataException or FormatException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private string SideFile(int level, string extension) => System.IO.Path.Combine(Path, NameOf(level) + extension);

    private static string? ReadText(string file) => File.Exists(file) ? File.ReadAllText(file) : null;

    /// <summary>The whole file at once, or nothing.</summary>
    internal static void Replace(string file, string text)
    {
        var next = file + ".next";
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        try
        {
            using (var stream = File.Create(next))
            {
                stream.Write(System.Text.Encoding.UTF8.GetBytes(text));
                stream.Flush(flushToDisk: true);
            }

            BusyFile.Replace(() => File.Move(next, file, overwrite: true));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) // the disk is full: half a file helps nobody
        {
            File.Delete(next);
            throw;
        }
    }
}

/// <summary>Levels as other tools exchange them: 42.txt, in JSON.</summary>
public sealed class JsonLevelFolder(string path) : LevelFolder(path)
{
    protected override string NameOf(int level) => level.ToString(CultureInfo.InvariantCulture);

    protected override LevelData Parse(string text, IGameInitializer game) => JsonSerializationManager.Read(text, game);

    protected override string Print(LevelData level, IGameInitializer game, string? written) => JsonSerializationManager.Write(level, game, isIndented: true);
}
