using System.Buffers.Binary;
using System.Formats.Tar;
using System.IO.Compression;
using VovUzorudid.Diagnostics;

namespace VelModule.ContentBundleManager;

/// <summary>Reads and writes content bundles: .tar.gz archives of files that replace those shipped with the game.</summary>
public static class BundleFile
{
    /// <summary>Returns the content of all files in the bundle, by path without extension. Null if the bundle is missing or damaged.</summary>
    internal static Dictionary<string, byte[]>? Read(string file) => Read(file, () => File.ReadAllBytes(file));

    /// <inheritdoc cref="Read(string)"/>
    /// <param name="name">Name for error messages.</param>
    /// <param name="packed">Content of the .tar.gz file.</param>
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
        catch (Exception error) // damaged archives cause many kinds of exceptions
        {
            Debugger.Error($"{name} can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Packs all files of a folder into a bundle.</summary>
    public static void Write(string folder, string file)
    {
        using var packed = new GZipStream(File.Create(file), CompressionLevel.SmallestSize);
        TarFile.CreateFromDirectory(folder, packed, includeBaseDirectory: false);
    }

    // GZipStream verifies the checksum, but doesn't notice a truncated file. The last four bytes hold the unpacked length.
    private static MemoryStream Unpack(byte[] packed)
    {
        var unpacked = new MemoryStream();
        using (var stream = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress)) stream.CopyTo(unpacked);
        if (packed.Length < 4 || BinaryPrimitives.ReadInt32LittleEndian(packed.AsSpan()[^4..]) != (int)unpacked.Length)
            throw new InvalidDataException("The file is truncated.");
        unpacked.Position = 0;
        return unpacked;
    }
}
