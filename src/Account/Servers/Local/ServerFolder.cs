using System.Text.Json;

namespace Coppermere.Account;

/// <summary>
/// What the servers inside the game know: a file for each record. The folder may lie on a shared drive. Whoever visits it
/// keeps all others out, on whatever computer, and a record is always whole.
/// </summary>
/// <param name="path">Of the folder.</param>
/// <param name="isShared">Then it must be there: an empty one in place of a drive that is away would know nobody.</param>
public sealed class ServerFolder(string path, bool isShared)
{
    private const int Patience = 10_000; // milliseconds for others to leave
    private const int BetweenTries = 20;

    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true, WriteIndented = true };

    /// <summary>Takes as long as the drive does: not for the thread of the game.</summary>
    /// <exception cref="HttpRequestException">The folder is away, as a server can be.</exception>
    public T Visit<T>(Func<T> visit)
    {
        try
        {
            if (!isShared) Directory.CreateDirectory(path);
            using var door = Enter();
            return visit();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new HttpRequestException($"The servers' folder can't be used: {error.GetType().Name} {error.HResult:X}", error); // its own message may name a player's record
        }
    }

    /// <summary>A place for what is no record. It is in the same folder, and goes away with it.</summary>
    internal string PathOf(string name) => Path.Combine(path, name);

    /// <summary>Only during a visit. Null if there is none.</summary>
    /// <param name="kind">Has a folder of its own.</param>
    /// <param name="id">May be any text.</param>
    public T? Read<T>(string kind, string id) where T : class
    {
        var file = FileOf(kind, id);
        return File.Exists(file) ? Read<T>(file) : null;
    }

    /// <summary>Only during a visit. All records of a kind but that of one id.</summary>
    public IEnumerable<T> ReadAllBut<T>(string kind, string id) where T : class => Directory.EnumerateFiles(Path.Combine(path, kind), "*.json")
        .Where(file => file != FileOf(kind, id))
        .Select(Read<T>);

    /// <summary>Only during a visit.</summary>
    public void Write<T>(string kind, string id, T record) where T : class
    {
        var file = FileOf(kind, id);
        var next = file + ".next";
        Directory.CreateDirectory(Path.Combine(path, kind));
        using (var stream = File.Create(next))
        {
            JsonSerializer.Serialize(stream, record, Options);
            stream.Flush(flushToDisk: true);
        }
        File.Move(next, file, overwrite: true);
    }

    /// <summary>Only during a visit. Deletes all records of an id but that of one kind.</summary>
    public void DeleteAllBut(string kind, string id)
    {
        foreach (var other in Directory.GetDirectories(path).Select(Path.GetFileName))
        {
            if (other != kind) File.Delete(FileOf(other!, id));
        }
    }

    /// <summary>Only during a visit. Deletes the records of a kind that are meant.</summary>
    public void DeleteAll<T>(string kind, Func<T, bool> isMeant) where T : class
    {
        var folder = Path.Combine(path, kind);
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder, "*.json").Where(file => isMeant(Read<T>(file)))) File.Delete(file);
    }

    private static T Read<T>(string file) where T : class => JsonSerializer.Deserialize<T>(File.ReadAllText(file), Options)!;

    private FileStream Enter()
    {
        var door = Path.Combine(path, "open");
        var end = Environment.TickCount64 + Patience;
        while (true)
        {
            try
            {
                return new(door, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (File.Exists(door) && Environment.TickCount64 < end)
            {
                Thread.Sleep(BetweenTries);
            }
        }
    }

    private string FileOf(string kind, string id) => Path.Combine(path, kind, Uri.EscapeDataString(id).Replace(".", "%2E") + ".json");
}
