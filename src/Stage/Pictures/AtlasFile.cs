using System.Globalization;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>A set of baked pictures: an index in plain text, and a file for each page (large texture), which is only read when it is drawn.</summary>
public sealed class AtlasFile
{
    public const string Extension = ".atlas";

    private const string PageExtension = ".page";
    private const string BasePictureLine = "ground"; // starts a line of the index that describes the base picture of the picture in the line before

    /// <summary>Version of the file format. Change it together with the format, so that all atlases are baked again.</summary>
    public const string FormatVersion = "5";

    private const int QuickEffort = 5;
    private const int GreatEffort = 10; // compression level: 10% smaller files than with QuickEffort, but ten times as slow
    private const uint Sky = 0xFFFAE6BF; // opaque light blue, in bytes BF E6 FA FF

    private readonly string _path;

    private AtlasFile(string path, IReadOnlyList<(int Width, int Height, bool IsAlwaysLoaded)> pages, IReadOnlyList<AtlasPicture> pictures)
    {
        _path = path;
        Pages = pages;
        Pictures = pictures;
    }

    /// <summary>Name of the folder with the drawings.</summary>
    public string Name => Path.GetFileNameWithoutExtension(_path);

    /// <summary>Pages (large textures) of the atlas: size in pixels, and whether the page always stays on the graphics card.</summary>
    public IReadOnlyList<(int Width, int Height, bool IsAlwaysLoaded)> Pages { get; }

    public IReadOnlyList<AtlasPicture> Pictures { get; }

    /// <exception cref="FileNotFoundException">The folder contains pages without an index.</exception>
    public static IEnumerable<AtlasFile> ReadAll(string folder)
    {
        // Sorted by name, because pictures can be drawn on pictures of earlier atlases.
        var indices = Directory.GetFiles(folder, "*" + Extension).Order(StringComparer.Ordinal).ToArray();
        if (Directory.GetFiles(folder, "*-0" + PageExtension).Length > indices.Length)
            throw new FileNotFoundException($"{folder} contains pages without the index of their pictures.");
        return indices.Select(Read);
    }

    /// <param name="path">Path of the index file.</param>
    public static AtlasFile Read(string path)
    {
        var pages = new List<(int, int, bool)>();
        var pictures = new List<AtlasPicture>();
        foreach (var line in File.ReadLines(path))
        {
            var words = line.Split(' ');
            if (words[0] == BasePictureLine)
            {
                pictures[^1] = pictures[^1] with { BasePicture = new(words[1], words[2..]) };
                continue;
            }
            var numbers = Array.ConvertAll(words[1..], word => float.Parse(word, CultureInfo.InvariantCulture));
            if (words[0] == "page") pages.Add(((int)numbers[0], (int)numbers[1], numbers[2] > 0));
            else pictures.Add(ReadPicture(words[0], numbers));
        }
        return new(path, pages, pictures);
    }

    /// <param name="path">Path of the index file.</param>
    /// <param name="isSmall">Whether to compress as much as possible, which takes much longer.</param>
    public static void Write(string path, IReadOnlyList<AtlasPage> pages, IEnumerable<AtlasPicture> pictures, bool isSmall = false)
    {
        Parallel.For(0, pages.Count, page => WritePage(PagePath(path, page), pages[page].Pixels, pages[page].Width * 4, isSmall));
        var lines = pages.Select(page => $"page {page.Width} {page.Height} {(page.IsAlwaysLoaded ? 1 : 0)}").Concat(pictures.Select(WritePicture));
        File.WriteAllLines(path, lines);
    }

    /// <summary>Reads a page that the game can do without: if it is missing or damaged, it becomes plain sky blue.</summary>
    public void ReadPageOrPlaceholder(int page, Span<byte> pixels)
    {
        try
        {
            ReadPage(page, pixels);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or InvalidOperationException or UnauthorizedAccessException)
        {
            Debugger.Error($"Cannot read page {page} of {Name}: {error.Message}");
            MemoryMarshal.Cast<byte, uint>(pixels).Fill(Sky);
        }
    }

    /// <param name="pixels">Receives RGBA bytes with premultiplied alpha, top row first.</param>
    public void ReadPage(int page, Span<byte> pixels)
    {
        using var file = new BrotliStream(File.OpenRead(PagePath(_path, page)), CompressionMode.Decompress);
        file.ReadExactly(pixels);
        var row = Pages[page].Width * 4;
        for (var start = row; start < pixels.Length; start += row) AddBytes(pixels.Slice(start, row), pixels.Slice(start - row, row));
    }

    private static AtlasPicture ReadPicture(string name, float[] n) => new(
        name, (int)n[0], new(n[1], n[2], n[3], n[4]), new(n[5], n[6]), new(n[7], n[8], n[9], n[10]), new(n[11], n[12], n[13], n[14]))
    {
        MarkedPoints = [.. n[15..].Chunk(2).Select(point => new Vector2(point[0], point[1]))],
    };

    private static string WritePicture(AtlasPicture picture)
    {
        var (_, page, pixels, size, inset, border) = picture;
        float[] numbers =
        [
            page, pixels.X, pixels.Y, pixels.Width, pixels.Height, size.X, size.Y,
            inset.X, inset.Y, inset.Width, inset.Height, border.Left, border.Bottom, border.Right, border.Top,
            .. picture.MarkedPoints.SelectMany(point => new[] { point.X, point.Y }),
        ];
        var line = $"{picture.Name} {string.Join(' ', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)))}";
        return picture.BasePicture is { } basePicture ? $"{line}\n{BasePictureLine} {basePicture.Name} {string.Join(' ', basePicture.Changes)}" : line;
    }

    private static void WritePage(string path, byte[] pixels, int row, bool isSmall)
    {
        using var file = new BrotliStream(File.Create(path), new BrotliCompressionOptions { Quality = isSmall ? GreatEffort : QuickEffort });
        file.Write(pixels.AsSpan(0, row));
        var difference = new byte[row];
        for (var start = row; start < pixels.Length; start += row)
        {
            for (var i = 0; i < row; i++) difference[i] = (byte)(pixels[start + i] - pixels[start - row + i]);
            file.Write(difference);
        }
    }

    // Each row is stored as its difference from the row above, which compresses skies and meadows to almost nothing.
    private static void AddBytes(Span<byte> row, ReadOnlySpan<byte> above)
    {
        var wide = MemoryMarshal.Cast<byte, Vector<byte>>(row);
        var wideAbove = MemoryMarshal.Cast<byte, Vector<byte>>(above);
        for (var i = 0; i < wide.Length; i++) wide[i] += wideAbove[i];
        for (var i = wide.Length * Vector<byte>.Count; i < row.Length; i++) row[i] += above[i];
    }

    private static string PagePath(string path, int page) => $"{path[..^Extension.Length]}-{page}{PageExtension}";
}

/// <summary>A page in RGBA bytes with premultiplied alpha, top row first.</summary>
/// <param name="IsAlwaysLoaded">The page always stays on the graphics card.</param>
public sealed record AtlasPage(int Width, int Height, byte[] Pixels, bool IsAlwaysLoaded);
