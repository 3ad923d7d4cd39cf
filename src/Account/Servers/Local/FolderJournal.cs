using System.Text;
using Tarnwick;

namespace Coppermere.Account;

/// <summary>
/// Stores a tree of values as a journal with one line per change, so that readers only need to read new lines. Each program rewrites the file at its
/// first change, so that deleted values don't stay readable for long, and when the file has grown too much. The first line then contains a new ID,
/// which tells readers to start from the beginning.
/// </summary>
public sealed class FolderJournal(ServerFolder folder, string name) : IJournal, IDisposable
{
    private const int MinSizeToRewrite = 1_000_000; // bytes
    private const int MaxGrowth = 4; // the file is rewritten when it is this many times as large as after the last rewrite

    private readonly string _file = Path.Combine(folder.PathOf(name), "journal");
    private readonly Dictionary<string, FileStream> _clients = [];
    private string _fileId = "";
    private long _end; // position up to which the file was read or written
    private long _size; // size after the last rewrite
    private bool _hasWritten;

    public T RunExclusively<T>(Func<T> work)
    {
        try
        {
            return folder.RunExclusively(work);
        }
        catch (HttpRequestException error)
        {
            throw new IOException(error.Message, error);
        }
    }

    public IReadOnlyList<string> Read(out bool isRewritten)
    {
        isRewritten = false;
        if (!File.Exists(_file)) return _fileId.Length == 0 ? [] : throw new IOException("The database's journal is missing.");
        if (new FileInfo(_file).LinkTarget is not null) throw new IOException("The database's journal is a link.");
        using var stream = OpenToRead();
        var fileId = ReadFileId(stream);
        if (fileId != _fileId)
        {
            isRewritten = _fileId.Length > 0;
            _fileId = fileId;
            _end = fileId.Length;
            _size = stream.Length;
        }
        if (stream.Length <= _end) return [];

        stream.Position = _end;
        var bytes = new byte[stream.Length - _end];
        // The last line may still be incomplete.
        var count = bytes.AsSpan(0, stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false)).LastIndexOf((byte)'\n') + 1;
        _end += count;
        return Encoding.UTF8.GetString(bytes, 0, count).Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    public void Write(string line, Func<string> getSnapshot)
    {
        folder.Share(Directory.CreateDirectory(Path.GetDirectoryName(_file)!));
        if (!_hasWritten || _end > Math.Max(MinSizeToRewrite, _size * MaxGrowth)) Rewrite(getSnapshot());
        else Append(line);
        _hasWritten = true;
    }

    public void Register(string client)
    {
        if (_clients.ContainsKey(client)) return;
        folder.Share(Directory.CreateDirectory(folder.PathOf(name)));
        _clients.Add(client, new(FileOf(client), FileMode.Create, FileAccess.ReadWrite, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose));
    }

    /// <summary>Whether the client's program is still running. It keeps a file open, which the system closes even after a crash.</summary>
    public bool IsRunning(string client)
    {
        if (_clients.ContainsKey(client)) return true;
        if (!File.Exists(FileOf(client))) return false;
        try
        {
            new FileStream(FileOf(client), FileMode.Open, FileAccess.ReadWrite, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose).Dispose();
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    /// <summary>Removes all clients that were registered through this instance.</summary>
    public void Dispose()
    {
        foreach (var file in _clients.Values) file.Dispose();
        _clients.Clear();
    }

    /// <summary>Denied access counts as a lost connection, like all other errors of the drive: it may only last a moment.</summary>
    private FileStream OpenToRead()
    {
        try
        {
            return new(_file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        }
        catch (UnauthorizedAccessException error)
        {
            throw new IOException(error.Message, error);
        }
    }

    private static string ReadFileId(FileStream stream)
    {
        var bytes = new byte[Guid.NewGuid().ToString("N").Length + 1];
        stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
        return Encoding.ASCII.GetString(bytes);
    }

    private string FileOf(string client) => Path.Combine(folder.PathOf(name), $"{client}.here");

    private void Append(string line)
    {
        using var stream = new FileStream(_file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        stream.SetLength(_end); // removes an incomplete line of a program that was killed
        stream.Position = _end;
        Write(stream, line);
    }

    private void Rewrite(string snapshot)
    {
        var next = _file + ".next";
        var fileId = Guid.NewGuid().ToString("N") + '\n';
        using (var stream = ServerFolder.Make(next))
        {
            stream.Write(Encoding.ASCII.GetBytes(fileId));
            Write(stream, snapshot);
        }
        folder.Share(new FileInfo(next));
        BusyFile.Replace(() => File.Move(next, _file, overwrite: true)); // retries while other programs are reading the file
        (_fileId, _size) = (fileId, _end);
    }

    private void Write(FileStream stream, string line)
    {
        stream.Write(Encoding.UTF8.GetBytes(line + '\n'));
        stream.Flush(flushToDisk: true);
        _end = stream.Position;
    }
}
