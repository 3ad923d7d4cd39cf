using System.Security.Cryptography;
using VovUzorudid.Diagnostics;

namespace Coppermere.Storage;

/// <summary>Encryption key for this user of this computer, in a file that no other user can read. Without a folder, the key isn't saved.</summary>
public sealed class UserKey(string? folder = null)
{
    private const int Size = 32;

    private byte[]? _bytes;

    /// <summary>Key of the running game. The executable sets it before anything else.</summary>
    public static UserKey Current { get; set; } = new();

    /// <summary>Null if the file can't be read now. A later call tries again.</summary>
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
        // On Windows, other users can't read the folder anyway.
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(next, options))
        {
            file.Write(key);
            file.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
        return key;
    }
}
