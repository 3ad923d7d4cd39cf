using System.Globalization;
using Coppermere.Storage;
using Dovudaz.BaseSerializer;
using Dovudaz.JsonSerializer;
using VovUzorudid.Diagnostics;

namespace Custom;

/// <summary>Folder of level files. Each file format has its own subclass.</summary>
public abstract class LevelFolder(string path)
{
    private const string FirstText = "001.txt";
    private const string PreviousExtension = ".before"; // file extension for the version before the last save
    private const string DraftExtension = ".unsaved";

    private readonly string _editor = "." + Guid.NewGuid().ToString("N")[..6]; // part of this editor's draft names; other editors may use the same folder

    public string Path { get; } = path;

    /// <summary>Opens a folder in the format of its files. New folders use JSON.</summary>
    public static LevelFolder At(string path) =>
        File.Exists(System.IO.Path.Combine(path, FirstText)) || TextLevelFolder.NamesIn(path).Length > 0 || TextLevelFolder.HasNumbersIn(path)
            ? new TextLevelFolder(path)
            : new JsonLevelFolder(path);

    /// <summary>Levels of the project from which the game was built or started. Null if there is no project.</summary>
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

    /// <summary>Returns whether the level has a file or at least a draft.</summary>
    public bool Has(int level) => File.Exists(FileOf(level)) || DraftsOf(level).Any();

    /// <summary>Returns the next free number after the given one.</summary>
    public int FindEmptyIndex(int level) => Enumerable.Range(level + 1, int.MaxValue - level).First(other => !Has(other));

    /// <summary>Returns the content of the level's file. Null if there is no file.</summary>
    /// <exception cref="IOException">The file can't be read.</exception>
    public string? TextOf(int level) => ReadText(FileOf(level));

    /// <exception cref="FormatException">The file isn't a valid level; the message tells what is wrong.</exception>
    /// <exception cref="IOException">The file can't be read, or doesn't exist.</exception>
    public LevelData Read(int level, IGameInitializer game) => ParseSafely(File.ReadAllText(FileOf(level)), game);

    /// <summary>Returns why the level's file is invalid. Null if it is valid.</summary>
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

    /// <summary>Writes the whole file or nothing. The previous version is kept next to it.</summary>
    /// <param name="data">Copy of the level, from which this method may remove data.</param>
    /// <param name="written">The file's content when it was last read or written. Unchanged parts keep their wording.</param>
    /// <returns>New content of the file.</returns>
    /// <exception cref="IOException">The file can't be written, and is unchanged.</exception>
    public string Write(int level, LevelData data, IGameInitializer game, string? written = null)
    {
        var text = Print(data, game, written);
        if (TextOf(level) is { } previous && previous != text) Replace(SideFile(level, PreviousExtension), previous);
        Replace(FileOf(level), text);
        return text;
    }

    // Files next to a level: its previous version, and drafts of unsaved edits

    public bool HasPreviousVersion(int level) => File.Exists(SideFile(level, PreviousExtension));

    /// <summary>Reads the version before the last save.</summary>
    /// <inheritdoc cref="Read"/>
    public LevelData ReadPreviousVersion(int level, IGameInitializer game) => ParseSafely(File.ReadAllText(SideFile(level, PreviousExtension)), game);

    /// <summary>Writes unsaved edits, so that they aren't lost if the program crashes.</summary>
    /// <returns>Path of the draft. Every editor has its own.</returns>
    /// <exception cref="IOException">The draft can't be written.</exception>
    internal string WriteDraft(int level, Draft draft)
    {
        var file = SideFile(level, _editor + DraftExtension);
        Replace(file, draft.Print());
        return file;
    }

    /// <summary>Returns the newest valid draft. Null if there is none.</summary>
    internal Draft? ReadDraft(int level, IGameInitializer game) =>
        DraftsOf(level).OrderByDescending(File.GetLastWriteTimeUtc).Select(file => ReadDraft(file, game)).FirstOrDefault(draft => draft is not null);

    /// <summary>Deletes a draft that was saved or discarded.</summary>
    internal static void DeleteDraft(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Warning($"Cannot delete an old draft: {error.Message}"); // the draft stays, so the editor will offer it again when the level is opened
        }
    }

    /// <summary>Name of the level's file, without extension.</summary>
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

    // Drafts of a level, one for each editor that has edited it, such as "042.3fa9c1.unsaved". Older editors wrote "042.unsaved".
    private IEnumerable<string> DraftsOf(int level)
    {
        var name = NameOf(level);
        return !Directory.Exists(Path) ? [] : Directory.EnumerateFiles(Path, $"{name}.*").Where(file =>
            System.IO.Path.GetExtension(file) == DraftExtension
            && System.IO.Path.GetFileNameWithoutExtension(file) is var baseName
            && (baseName == name || System.IO.Path.GetFileNameWithoutExtension(baseName) == name));
    }

    private static Draft? ReadDraft(string file, IGameInitializer game)
    {
        try
        {
            var draft = Draft.Parse(File.ReadAllText(file)) with { File = file };
            // loads the draft as a test: a damaged one must not be opened instead of the level's file
            LevelConverter.Load(JsonSerializationManager.Read(draft.Level, game), new EditGameController(game));
            return draft;
        }
        catch (Exception error) when (error is InvalidDataException or FormatException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private string SideFile(int level, string extension) => System.IO.Path.Combine(Path, NameOf(level) + extension);

    private static string? ReadText(string file) => File.Exists(file) ? File.ReadAllText(file) : null;

    /// <summary>Replaces the content of a file. If that fails, the old content remains.</summary>
    internal static void Replace(string file, string text)
    {
        var temporaryFile = file + ".next";
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        try
        {
            using (var stream = File.Create(temporaryFile))
            {
                stream.Write(System.Text.Encoding.UTF8.GetBytes(text));
                stream.Flush(flushToDisk: true);
            }

            BusyFile.Replace(() => File.Move(temporaryFile, file, overwrite: true));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) // for example because the disk is full
        {
            File.Delete(temporaryFile);
            throw;
        }
    }
}

/// <summary>Levels in the exchange format of other tools: 42.txt, in JSON.</summary>
public sealed class JsonLevelFolder(string path) : LevelFolder(path)
{
    protected override string NameOf(int level) => level.ToString(CultureInfo.InvariantCulture);

    protected override LevelData Parse(string text, IGameInitializer game) => JsonSerializationManager.Read(text, game);

    protected override string Print(LevelData level, IGameInitializer game, string? written) => JsonSerializationManager.Write(level, game, isIndented: true);
}
