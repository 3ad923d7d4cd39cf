using System.Text.Json;

namespace Coppermere.Account;

/// <summary>
/// Storage of the servers inside the game, with one file per record. The folder may be on a shared drive: <see cref="RunExclusively"/> locks it for
/// all other computers, and a record is written completely or not at all.
/// </summary>
/// <param name="isShared">Several computers use the folder. If it is missing, it isn't created, because a new folder has no accounts.</param>
public sealed class ServerFolder(string path, bool isShared)
{
    private const int LockTimeout = 10_000; // milliseconds to wait until others unlock the folder
    private const int RetryInterval = 20; // milliseconds
    private const string Damaged = ".damaged"; // suffix that is added to the file name of a damaged record

    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true, WriteIndented = true, RespectNullableAnnotations = true };

    private const UnixFileMode FolderOnlyModes =
        UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute
        | UnixFileMode.SetGroup | UnixFileMode.SetUser | UnixFileMode.StickyBit;

    private readonly string _idFile = Path.Combine(path, "number");

    /// <summary>ID of the shared folder; empty if unknown. This computer stores the ID, and never uses a folder without an ID in its place.</summary>
    public string Id { get; private set; } = "";

    /// <summary>Called with the folder's ID if it was unknown or has changed. Runs on the thread that called <see cref="RunExclusively"/>.</summary>
    public Action<string>? IdChanged { get; init; }

    /// <summary>Opens a folder that several computers use, with the ID that this computer has stored.</summary>
    public static ServerFolder Share(string path)
    {
        var key = $"SERVER_FOLDER@{path}";
        var queue = GameLoop.Current.FrameQueue;
        return new(path, isShared: true)
        {
            Id = Preferences.Current.GetString(key),
            IdChanged = id => queue.Post(() =>
            {
                PreferenceSaver.Set(key, id);
            }),
        };
    }

    /// <summary>Runs <paramref name="work"/> while the folder is locked. May block for several seconds, so never call it on the game's thread.</summary>
    /// <exception cref="HttpRequestException">The folder can't be used. Callers treat this like a server that can't be reached.</exception>
    public T RunExclusively<T>(Func<T> work)
    {
        try
        {
            if (!isShared) Directory.CreateDirectory(path);
            else if (Id.Length > 0 && !File.Exists(_idFile)) throw new IOException("The shared folder is missing, or its ID was deleted.");
            if (isShared) RefuseLinks();
            using var lockFile = Lock();
            if (isShared) UpdateId();
            return work();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The original message may contain the name of a player's record.
            throw new HttpRequestException($"The servers' folder can't be used: {error.GetType().Name} {error.HResult:X}", error);
        }
    }

    /// <summary>Returns a path in this folder for data that isn't a record.</summary>
    internal string PathOf(string name) => Path.Combine(path, name);

    /// <summary>Returns null if there is no such record. Call it only within <see cref="RunExclusively"/>.</summary>
    /// <param name="kind">Each kind has a subfolder of its own.</param>
    /// <param name="id">May contain any characters.</param>
    public T? Read<T>(string kind, string id) where T : class
    {
        var file = FileOf(kind, id);
        return File.Exists(file) ? Read<T>(file) : null;
    }

    /// <summary>Returns all records of a kind except the one with this ID. Call it only within <see cref="RunExclusively"/>.</summary>
    public IEnumerable<T> ReadAllBut<T>(string kind, string id) where T : class => FilesOf(kind)
        .Where(file => file != FileOf(kind, id))
        .Select(Read<T>)
        .OfType<T>();

    /// <summary>Adds or replaces a record. Call it only within <see cref="RunExclusively"/>.</summary>
    public void Write<T>(string kind, string id, T record) where T : class
    {
        var file = FileOf(kind, id);
        var next = file + ".next";
        Share(Directory.CreateDirectory(Path.Combine(path, kind)));
        using (var stream = Make(next))
        {
            JsonSerializer.Serialize(stream, record, Options);
            stream.Flush(flushToDisk: true);
        }
        Share(new FileInfo(next));
        BusyFile.Replace(() => File.Move(next, file, overwrite: true));
    }

    /// <summary>Deletes a record, if it exists. Call it only within <see cref="RunExclusively"/>.</summary>
    public void Delete(string kind, string id)
    {
        if (Directory.Exists(Path.Combine(path, kind))) File.Delete(FileOf(kind, id));
    }

    /// <summary>Deletes all records with this ID, except the valid one of this kind. Call it only within <see cref="RunExclusively"/>.</summary>
    public void DeleteAllBut(string kind, string id)
    {
        foreach (var other in Directory.GetDirectories(path).Select(Path.GetFileName))
        {
            if (other != kind) File.Delete(FileOf(other!, id));
            File.Delete(FileOf(other!, id) + Damaged);
        }
    }

    /// <summary>Deletes all matching records of a kind. Call it only within <see cref="RunExclusively"/>.</summary>
    public void DeleteAll<T>(string kind, Func<T, bool> matches) where T : class
    {
        foreach (var file in FilesOf(kind).Where(file => Read<T>(file) is { } record && matches(record))) File.Delete(file);
    }

    /// <summary>Reads a record. Renames a damaged record and returns null, so that the caller creates a new one.</summary>
    private static T? Read<T>(string file) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(file), Options) ?? throw new JsonException("The record is empty.");
        }
        catch (JsonException error)
        {
            // The original message may contain a player's data.
            Debugger.Error($"A record in \"{Path.GetFileName(Path.GetDirectoryName(file))}\" is damaged: {error.GetType().Name} in line {error.LineNumber}");
            File.Move(file, file + Damaged, overwrite: true);
            return null;
        }
    }

    /// <summary>Creates a new file. Deletes an existing one first, because it could be a link: see <see cref="RefuseLinks"/>.</summary>
    internal static FileStream Make(string file)
    {
        File.Delete(file);
        return new(file, FileMode.CreateNew);
    }

    /// <summary>Throws an exception if the folder directly contains links. The game could share or overwrite a player's own files through them.</summary>
    private void RefuseLinks()
    {
        if (new DirectoryInfo(path).EnumerateFileSystemInfos().Any(entry => entry.LinkTarget is not null))
            throw new IOException("The folder contains a link.");
    }

    /// <summary>Reads the ID of a shared folder, and creates the ID of a new one.</summary>
    private void UpdateId()
    {
        if (!File.Exists(_idFile))
        {
            File.WriteAllText(_idFile, Guid.NewGuid().ToString("N"));
            Share(new FileInfo(_idFile));
        }
        var id = File.ReadAllText(_idFile);
        if (id == Id) return;
        Id = id;
        IdChanged?.Invoke(id);
    }

    /// <summary>Gives a new file or folder the same permissions as the whole server folder. Only the creator of the file or folder can do this.</summary>
    internal void Share(FileSystemInfo created)
    {
        if (!isShared || OperatingSystem.IsWindows()) return;
        var mode = File.GetUnixFileMode(path) & ~(created is FileInfo ? FolderOnlyModes : UnixFileMode.StickyBit);
        if (created.UnixFileMode == mode) return;
        try
        {
            created.UnixFileMode = mode;
        }
        catch (UnauthorizedAccessException)
        {
            // Another user has created the file or folder, so only that user can change its permissions.
        }
    }

    private FileStream Lock()
    {
        var lockFile = Path.Combine(path, "open");
        var end = Environment.TickCount64 + LockTimeout;
        while (true)
        {
            try
            {
                // In a folder with the sticky bit, Linux doesn't let FileMode.OpenOrCreate open another user's file.
                var file = new FileStream(lockFile, File.Exists(lockFile) ? FileMode.Open : FileMode.CreateNew, FileAccess.ReadWrite, FileShare.None);
                Share(new FileInfo(lockFile));
                return file;
            }
            catch (IOException) when (File.Exists(lockFile) && Environment.TickCount64 < end)
            {
                Thread.Sleep(RetryInterval);
            }
        }
    }

    private string[] FilesOf(string kind) => Path.Combine(path, kind) is var folder && Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json") : [];

    private string FileOf(string kind, string id) => Path.Combine(path, kind, Uri.EscapeDataString(id).Replace(".", "%2E") + ".json");
}
