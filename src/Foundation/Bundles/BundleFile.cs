using System.Buffers.Binary;
using System.Formats.Tar;
using System.IO.Compression;
using VovUzorudid.Diagnostics;

namespace VelModule.ContentBundleManager;

/// <summary>A bundle as it is downloaded: a packed archive (.tar.gz) of the files that it replaces.</summary>
public static class BundleFile
{
    /// <summary>All that is in it, by paths without extension. Null if it isn't there, or not as it was packed.</summary>
    internal static Dictionary<string, byte[]>? Read(string file) => Read(file, () => File.ReadAllBytes(file));

    /// <inheritdoc cref="Read(string)"/>
    /// <param name="name">Only the log shows it.</param>
    /// <param name="packed">All of it.</param>
    public static Dictionary<string, byte[]>? Read(string name, byte[] packed) => Read(name, () => packed);

    private static Dictionary<string, byte[]>? Read(string name, Func<byte[]> load)
    {
        try
        {
            using var archive = new TarReader(Unpack(load()));
            var contents = new Dictionary<string, byte[]>();
            while (archive.GetNextEntry() is { } entry)
            {
                if (entry.DataStream is not { } stream) continue;
                var bytes = new byte[entry.Length];
                stream.ReadExactly(bytes);
                contents[Path.ChangeExtension(entry.Name, null)] = bytes;
            }
            return contents;
        }
        catch (Exception error) // damaged archives trouble their readers in many ways
        {
            Debugger.Error($"{name} can't be read: {error.Message}");
            return null;
        }
    }

    /// <param name="folder">All that is in it.</param>
    /// <param name="file">The bundle.</param>
    public static void Write(string folder, string file)
    {
        using var packed = new GZipStream(File.Create(file), CompressionLevel.SmallestSize);
        TarFile.CreateFromDirectory(folder, packed, includeBaseDirectory: false);
    }

    // The sum at the end is checked by whoever unpacks it, but not that the end is there: its last number tells the length.
    private static MemoryStream Unpack(byte[] packed)
    {
        var unpacked = new MemoryStream();
        using (var stream = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress)) stream.CopyTo(unpacked);
        if (packed.Length < 4 || BinaryPrimitives.ReadInt32LittleEndian(packed.AsSpan()[^4..]) != (int)unpacked.Length)
            throw new InvalidDataException("Its end is missing.");
        unpacked.Position = 0;
        return unpacked;
    }
}
