using System.Security.Cryptography;
using VovUzorudid.Diagnostics;

namespace Coppermere.Storage;

/// <summary>
/// Encrypts what only this user of this computer may read. The system lets nobody else read the file. Without a folder the
/// key is forgotten at the end.
/// </summary>
public sealed class UserKey(string? folder = null)
{
    private const int Size = 32;

    private byte[]? _bytes;

    /// <summary>The key of the running game. The executable opens the player's own before all else.</summary>
    public static UserKey Current { get; set; } = new();

    /// <summary>Null while it can't be read. Then the disk is to blame, and a later try may succeed.</summary>
    internal byte[]? Bytes => _bytes ??= folder is null ? RandomNumberGenerator.GetBytes(Size) : ReadOrMake(Path.Combine(folder, "key"));

    private static byte[]? ReadOrMake(string path)
    {
        try
        {
            return File.Exists(path) && File.ReadAllBytes(path) is { Length: Size } key ? key : Make(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Error($"{path} can't be read now: {error.Message}");
            return null;
        }
    }

    private static byte[] Make(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var key = RandomNumberGenerator.GetBytes(Size);
        var next = path + ".next";
        File.Delete(next);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite; // there the folder is the user's own
        using (var file = new FileStream(next, options))
        {
            file.Write(key);
            file.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
        return key;
    }
}
