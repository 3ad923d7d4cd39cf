namespace Coppermere.Storage;

/// <summary>Keeps a folder for one copy of the game. The system gives it free with the process, however that ends.</summary>
public sealed class FolderLock : IDisposable
{
    private const int BetweenTries = 50; // milliseconds

    private readonly FileStream? _file;

    private FolderLock(FileStream? file) => _file = file;

    // How the system says that somebody else has a file: on Windows, on Linux, on a Mac.
    private static int InUse => OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsMacOS() ? 35 : 11;

    /// <summary>Null when another copy has it. Where nothing can be stored, there is nothing to keep apart.</summary>
    /// <param name="folder">Made if it isn't there.</param>
    /// <param name="patience">How long to wait for another copy that is just ending.</param>
    public static FolderLock? Take(string folder, TimeSpan patience = default)
    {
        var end = Environment.TickCount64 + (long)patience.TotalMilliseconds;
        while (true)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new(new(Path.Combine(folder, "open"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException error) when (error.HResult == InUse)
            {
                if (Environment.TickCount64 >= end) return null;
                Thread.Sleep(BetweenTries);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return new(null);
            }
        }
    }

    public void Dispose() => _file?.Dispose();
}
