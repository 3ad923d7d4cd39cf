using Coppermere.Loop;

namespace Coppermere.Storage;

/// <summary>Keeps a folder for one copy of the game. The system gives it free with the process, however that ends.</summary>
public sealed class FolderLock : IDisposable
{
    private const int BetweenTries = 50; // milliseconds

    private readonly FileStream? _file;
    private readonly string _bell;

    private FolderLock(string folder, FileStream? file)
    {
        (_file, _bell) = (file, BellOf(folder));
        IsCalled(); // whoever did so has met the last game
    }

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
                return new(folder, new(Path.Combine(folder, "open"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException error) when (error.HResult == InUse)
            {
                if (Environment.TickCount64 >= end) return null;
                Thread.Sleep(BetweenTries);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return new(folder, null);
            }
        }
    }

    /// <summary>Asks the copy that has the folder to show itself.</summary>
    public static void Call(string folder) => Directory.CreateDirectory(BellOf(folder));

    /// <summary>Another copy has called since this was last asked.</summary>
    public bool IsCalled() => Directory.Exists(_bell) && Guarded.Call(_bell, Directory.Delete);

    public void Dispose() => _file?.Dispose();

    // A folder: unlike a file, nobody has it open for a moment.
    private static string BellOf(string folder) => Path.Combine(folder, "call");
}
