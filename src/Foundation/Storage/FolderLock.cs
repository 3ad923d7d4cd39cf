using Coppermere.Loop;

namespace Coppermere.Storage;

/// <summary>Locks a folder for one running copy of the game. The system releases the lock when the process ends, even after a crash.</summary>
public sealed class FolderLock : IDisposable
{
    private const int RetryDelay = 50; // milliseconds

    private readonly FileStream? _file;
    private readonly string _requestPath;

    private FolderLock(string folder, FileStream? file)
    {
        (_file, _requestPath) = (file, RequestPathOf(folder));
        IsFocusRequested(); // discards an old request that was meant for the previous copy
    }

    // Error code on Windows, macOS and Linux for a file that another process has locked.
    private static int FileLockedError => OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsMacOS() ? 35 : 11;

    /// <summary>Returns null if another copy has locked the folder. If the folder isn't writable, returns an object without a lock.</summary>
    /// <param name="folder">Created if missing.</param>
    /// <param name="timeout">How long to wait for another copy that is closing.</param>
    public static FolderLock? TryLock(string folder, TimeSpan timeout = default)
    {
        var end = Environment.TickCount64 + (long)timeout.TotalMilliseconds;
        while (true)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new(folder, new(Path.Combine(folder, "open"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException error) when (error.HResult == FileLockedError)
            {
                if (Environment.TickCount64 >= end) return null;
                Thread.Sleep(RetryDelay);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return new(folder, null);
            }
        }
    }

    /// <summary>Asks the copy that has locked the folder to show its window.</summary>
    public static void RequestFocus(string folder) => Directory.CreateDirectory(RequestPathOf(folder));

    /// <summary>Returns whether another copy has called <see cref="RequestFocus"/> since the last check.</summary>
    public bool IsFocusRequested() => Directory.Exists(_requestPath) && Guarded.Call(_requestPath, Directory.Delete);

    public void Dispose() => _file?.Dispose();

    // The request is an empty folder. A new file would be open for a moment, and couldn't be deleted then.
    private static string RequestPathOf(string folder) => Path.Combine(folder, "call");
}
