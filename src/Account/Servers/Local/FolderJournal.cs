using System.Text;
using Tarnwick;

namespace Coppermere.Account;

/// <summary>
/// Keeps a tree of values among what the servers know: a file that grows by a line with each change. Whoever has read it once
/// reads only what is new. Its first line is another one whenever the file begins anew: with each program, so that nothing that
/// was taken away stays readable for long, and when it has grown too much.
/// </summary>
/// <param name="folder">The folder of all servers.</param>
/// <param name="name">The name of the tree.</param>
public sealed class FolderJournal(ServerFolder folder, string name) : IJournal, IDisposable
{
    private const int SmallestSum = 1_000_000; // bytes, from which on it may begin anew
    private const int Growth = 4; // times what was left the last time

    private readonly string _file = Path.Combine(folder.PathOf(name), "journal");
    private readonly Dictionary<string, FileStream> _guests = [];
    private string _beginning = "";
    private long _end; // of what has been read
    private long _size; // with which it began
    private bool _hasWritten;

    public T Alone<T>(Func<T> work)
    {
        try
        {
            return folder.Visit(work);
        }
        catch (HttpRequestException error)
        {
            throw new IOException(error.Message, error);
        }
    }

    public IReadOnlyList<string> Read(out bool isAnew)
    {
        isAnew = false;
        if (!File.Exists(_file)) return _beginning.Length == 0 ? [] : throw new IOException("The database's journal is away.");
        if (new FileInfo(_file).LinkTarget is not null) throw new IOException("The database's journal leads elsewhere.");
        using var stream = new FileStream(_file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        var beginning = ReadBeginning(stream);
        if (beginning != _beginning) (isAnew, _beginning, _end, _size) = (_beginning.Length > 0, beginning, beginning.Length, stream.Length);
        if (stream.Length <= _end) return [];

        stream.Position = _end;
        var news = new byte[stream.Length - _end];
        // The rest is still being written.
        var count = news.AsSpan(0, stream.ReadAtLeast(news, news.Length, throwOnEndOfStream: false)).LastIndexOf((byte)'\n') + 1;
        _end += count;
        return Encoding.UTF8.GetString(news, 0, count).Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    public void Write(string line, Func<string> sumUp)
    {
        folder.Share(Directory.CreateDirectory(Path.GetDirectoryName(_file)!));
        if (!_hasWritten || _end > Math.Max(SmallestSum, _size * Growth)) Begin(sumUp());
        else Append(line);
        _hasWritten = true;
    }

    public void Enter(string guest)
    {
        if (_guests.ContainsKey(guest)) return;
        folder.Share(Directory.CreateDirectory(folder.PathOf(name)));
        _guests.Add(guest, new(FileOf(guest), FileMode.Create, FileAccess.ReadWrite, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose));
    }

    /// <summary>His program holds his file for as long as it runs, however it ends.</summary>
    public bool IsHere(string guest)
    {
        if (_guests.ContainsKey(guest)) return true;
        if (!File.Exists(FileOf(guest))) return false;
        try
        {
            new FileStream(FileOf(guest), FileMode.Open, FileAccess.ReadWrite, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose).Dispose();
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    /// <summary>All who are here through this one leave.</summary>
    public void Dispose()
    {
        foreach (var file in _guests.Values) file.Dispose();
        _guests.Clear();
    }

    private static string ReadBeginning(FileStream stream)
    {
        var bytes = new byte[Guid.NewGuid().ToString("N").Length + 1];
        stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
        return Encoding.ASCII.GetString(bytes);
    }

    private string FileOf(string guest) => Path.Combine(folder.PathOf(name), $"{guest}.here");

    private void Append(string line)
    {
        using var stream = new FileStream(_file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        stream.SetLength(_end); // behind it there can only be half a line, of a program that was killed
        stream.Position = _end;
        Write(stream, line);
    }

    private void Begin(string sum)
    {
        var next = _file + ".next";
        var beginning = Guid.NewGuid().ToString("N") + '\n';
        using (var stream = ServerFolder.Make(next))
        {
            stream.Write(Encoding.ASCII.GetBytes(beginning));
            Write(stream, sum);
        }
        folder.Share(new FileInfo(next));
        BusyFile.Replace(() => File.Move(next, _file, overwrite: true)); // others read it whenever they like
        (_beginning, _size) = (beginning, _end);
    }

    private void Write(FileStream stream, string line)
    {
        stream.Write(Encoding.UTF8.GetBytes(line + '\n'));
        stream.Flush(flushToDisk: true);
        _end = stream.Position;
    }
}
