namespace Coppermere.Storage;

/// <summary>Keeps a folder for one copy of the game. The system gives it free with the process, however that ends.</summary>
public sealed class FolderLock : IDisposable
{
    private readonly FileStream? _file;

    private FolderLock(FileStream? file) => _file = file;

    /// <summary>Null when another copy has it. Where nothing can be stored, there is nothing to keep apart.</summary>
    public static FolderLock? Take(string folder)
    {
        var path = Path.Combine(folder, "open");
        try
        {
            Directory.CreateDirectory(folder);
            return new(new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new(null);
        }
    }

    public void Dispose() => _file?.Dispose();
}
