using System.Globalization;
using System.IO.Compression;
using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// A set of baked pictures: an index in plain text, a line for each page and each picture, and beside it a file for
/// each page, which is read only when something on it is drawn.
/// </summary>
public sealed class AtlasFile
{
    public const string Extension = ".atlas";

    /// <summary>Raise it when the files get another form: then all are baked anew.</summary>
    public const string Form = "1";

    private readonly string _path;

    private AtlasFile(string path, IReadOnlyList<(int Width, int Height)> pages, IReadOnlyList<AtlasPicture> pictures)
    {
        _path = path;
        Pages = pages;
        Pictures = pictures;
    }

    /// <summary>Sizes in pixels.</summary>
    public IReadOnlyList<(int Width, int Height)> Pages { get; }

    public IReadOnlyList<AtlasPicture> Pictures { get; }

    /// <param name="path">Of the index.</param>
    public static AtlasFile Read(string path)
    {
        var pages = new List<(int, int)>();
        var pictures = new List<AtlasPicture>();
        foreach (var line in File.ReadLines(path))
        {
            var words = line.Split(' ');
            var numbers = Array.ConvertAll(words[1..], word => float.Parse(word, CultureInfo.InvariantCulture));
            if (words[0] == "page") pages.Add(((int)numbers[0], (int)numbers[1]));
            else pictures.Add(ReadPicture(words[0], numbers));
        }
        return new(path, pages, pictures);
    }

    public static void Write(string path, IReadOnlyList<AtlasPage> pages, IEnumerable<AtlasPicture> pictures)
    {
        Parallel.For(0, pages.Count, page => WritePage(PagePath(path, page), pages[page].Pixels));
        var lines = pages.Select(page => $"page {page.Width} {page.Height}").Concat(pictures.Select(WritePicture));
        File.WriteAllLines(path, lines);
    }

    /// <summary>RGBA bytes, multiplied by their opacity, top row first.</summary>
    public byte[] ReadPage(int page)
    {
        var pixels = new byte[Pages[page].Width * Pages[page].Height * 4];
        using var file = new DeflateStream(File.OpenRead(PagePath(_path, page)), CompressionMode.Decompress);
        file.ReadExactly(pixels);
        return pixels;
    }

    private static AtlasPicture ReadPicture(string name, float[] n) => new(
        name, (int)n[0], new(n[1], n[2], n[3], n[4]), new(n[5], n[6]), new(n[7], n[8], n[9], n[10]), new(n[11], n[12], n[13], n[14]))
    {
        Places = [.. n[15..].Chunk(2).Select(point => new Vector2(point[0], point[1]))],
    };

    private static string WritePicture(AtlasPicture picture)
    {
        var (_, page, pixels, size, inset, border) = picture;
        float[] numbers =
        [
            page, pixels.X, pixels.Y, pixels.Width, pixels.Height, size.X, size.Y,
            inset.X, inset.Y, inset.Width, inset.Height, border.Left, border.Bottom, border.Right, border.Top,
            .. picture.Places.SelectMany(point => new[] { point.X, point.Y }),
        ];
        return $"{picture.Name} {string.Join(' ', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)))}";
    }

    private static void WritePage(string path, byte[] pixels)
    {
        using var file = new DeflateStream(File.Create(path), CompressionLevel.Fastest);
        file.Write(pixels);
    }

    private static string PagePath(string path, int page) => $"{path[..^Extension.Length]}-{page}.page";
}

/// <summary>RGBA bytes, multiplied by their opacity, top row first.</summary>
public sealed record AtlasPage(int Width, int Height, byte[] Pixels);
