using System.Text.Json;

namespace Coppermere.Account;

/// <summary>
/// What the servers inside the game know: a file for each record. The folder may lie on a shared drive. Whoever visits it
/// keeps all others out, on whatever computer, and a record is always whole.
/// </summary>
/// <param name="isShared">Then it must be there: an empty one in place of a drive that is away would know nobody.</param>
public sealed class ServerFolder(string path, bool isShared)
{
    private const int Patience = 10_000; // milliseconds for others to leave
    private const int BetweenTries = 20;
    private const string Damaged = ".damaged"; // behind the name of a record that was set aside

    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true, WriteIndented = true, RespectNullableAnnotations = true };

    private const UnixFileMode NotOfFiles =
        UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute
        | UnixFileMode.SetGroup | UnixFileMode.SetUser | UnixFileMode.StickyBit;

    private readonly string _numberFile = Path.Combine(path, "number");

    /// <summary>
    /// A shared folder has a number of its own, and this computer remembers it: an empty folder in its place, as where a drive isn't mounted, counts as
    /// away. Empty if none is known.
    /// </summary>
    public string Number { get; private set; } = "";

    /// <summary>The folder has told its number, on the thread of the visit.</summary>
    public Action<string>? Met { get; init; }

    /// <summary>One that several computers use, as this one remembers it.</summary>
    public static ServerFolder Share(string path)
    {
        var (key, queue) = ($"SERVER_FOLDER@{path}", GameLoop.Current.FrameQueue);
        return new(path, isShared: true)
        {
            Number = Preferences.Current.GetString(key),
            Met = number => queue.Post(() =>
            {
                Remember.Set(key, number);
            }),
        };
    }

    /// <summary>Takes as long as the drive does: not for the thread of the game.</summary>
    /// <exception cref="HttpRequestException">The folder is away, as a server can be.</exception>
    public T Visit<T>(Func<T> visit)
    {
        try
        {
            if (!isShared) Directory.CreateDirectory(path);
            else if (Number.Length > 0 && !File.Exists(_numberFile)) throw new IOException("Another folder is in its place.");
            if (isShared) RefuseLinks();
            using var door = Enter();
            if (isShared) Meet();
            return visit();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Its own message may name a player's record.
            throw new HttpRequestException($"The servers' folder can't be used: {error.GetType().Name} {error.HResult:X}", error);
        }
    }

    /// <summary>A place for what is no record. It is in the same folder, and goes away with it.</summary>
    internal string PathOf(string name) => Path.Combine(path, name);

    /// <summary>Only during a visit. Null if there is none.</summary>
    /// <param name="kind">Each kind has a folder of its own.</param>
    /// <param name="id">May be any text.</param>
    public T? Read<T>(string kind, string id) where T : class
    {
        var file = FileOf(kind, id);
        return File.Exists(file) ? Read<T>(file) : null;
    }

    /// <summary>Only during a visit. All records of a kind but that of one id.</summary>
    public IEnumerable<T> ReadAllBut<T>(string kind, string id) where T : class => FilesOf(kind)
        .Where(file => file != FileOf(kind, id))
        .Select(Read<T>)
        .OfType<T>();

    /// <summary>Works only during a visit.</summary>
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

    /// <summary>Works only during a visit.</summary>
    public void Delete(string kind, string id)
    {
        if (Directory.Exists(Path.Combine(path, kind))) File.Delete(FileOf(kind, id));
    }

    /// <summary>Only during a visit. Deletes all records of an id but that of one kind, and those of any kind that were set aside.</summary>
    public void DeleteAllBut(string kind, string id)
    {
        foreach (var other in Directory.GetDirectories(path).Select(Path.GetFileName))
        {
            if (other != kind) File.Delete(FileOf(other!, id));
            File.Delete(FileOf(other!, id) + Damaged);
        }
    }

    /// <summary>Only during a visit. Deletes the records of a kind that are meant.</summary>
    public void DeleteAll<T>(string kind, Func<T, bool> isMeant) where T : class
    {
        foreach (var file in FilesOf(kind).Where(file => Read<T>(file) is { } record && isMeant(record))) File.Delete(file);
    }

    /// <summary>A damaged one is set aside, and counts as missing: then it is made anew by whatever makes the first.</summary>
    private static T? Read<T>(string file) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(file), Options) ?? throw new JsonException("It is empty.");
        }
        catch (JsonException error)
        {
            // All else may name a player.
            Debugger.Error($"A record in \"{Path.GetFileName(Path.GetDirectoryName(file))}\" is damaged: {error.GetType().Name} in line {error.LineNumber}");
            File.Move(file, file + Damaged, overwrite: true);
            return null;
        }
    }

    /// <summary>Where it will be written to. What lies there may be a link: see below.</summary>
    internal static FileStream Make(string file)
    {
        File.Delete(file);
        return new(file, FileMode.CreateNew);
    }

    /// <summary>Whoever may write into the folder could lead others to their own files, which the game would open to all or write over.</summary>
    private void RefuseLinks()
    {
        if (new DirectoryInfo(path).EnumerateFileSystemInfos().Any(entry => entry.LinkTarget is not null)) throw new IOException("It leads elsewhere.");
    }

    private void Meet()
    {
        if (!File.Exists(_numberFile))
        {
            File.WriteAllText(_numberFile, Guid.NewGuid().ToString("N"));
            Share(new FileInfo(_numberFile));
        }
        var number = File.ReadAllText(_numberFile);
        if (number == Number) return;
        Number = number;
        Met?.Invoke(number);
    }

    /// <summary>Whoever may write into the folder may write what is made in it. Only its maker can say so.</summary>
    internal void Share(FileSystemInfo made)
    {
        if (!isShared || OperatingSystem.IsWindows()) return;
        var mode = File.GetUnixFileMode(path) & ~(made is FileInfo ? NotOfFiles : UnixFileMode.StickyBit);
        if (made.UnixFileMode == mode) return;
        try
        {
            made.UnixFileMode = mode;
        }
        catch (UnauthorizedAccessException)
        {
            // it is another one's
        }
    }

    private FileStream Enter()
    {
        var door = Path.Combine(path, "open");
        var end = Environment.TickCount64 + Patience;
        while (true)
        {
            try
            {
                // Where everybody may only delete his own files, Linux refuses whoever would make one that another has made, if need be.
                var file = new FileStream(door, File.Exists(door) ? FileMode.Open : FileMode.CreateNew, FileAccess.ReadWrite, FileShare.None);
                Share(new FileInfo(door));
                return file;
            }
            catch (IOException) when (File.Exists(door) && Environment.TickCount64 < end)
            {
                Thread.Sleep(BetweenTries);
            }
        }
    }

    private string[] FilesOf(string kind) => Path.Combine(path, kind) is var folder && Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json") : [];

    private string FileOf(string kind, string id) => Path.Combine(path, kind, Uri.EscapeDataString(id).Replace(".", "%2E") + ".json");
}
