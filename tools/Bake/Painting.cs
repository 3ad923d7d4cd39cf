using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using Coppermere.Stage;
using SkiaSharp;
using Svg.Skia;

namespace Coppermere.Bake;

/// <summary>A drawing rendered to pixels.</summary>
/// <param name="Name">Name of the file without its extension.</param>
/// <param name="Size">Size of the whole drawing, in pixels.</param>
/// <param name="VisiblePart">Part of the drawing that the atlas stores, usually without the transparent edges, in pixels from the upper left.</param>
/// <param name="Pixels">RGBA bytes of the whole drawing, with premultiplied alpha.</param>
/// <param name="Border">Widths of the borders that don't stretch, in the drawing's units.</param>
public sealed partial record Painting(string Name, SKSizeI Size, SKRectI VisiblePart, byte[] Pixels, Border Border)
{
    private const float ScaleOfLandscapes = 1.5f; // pixels per unit; landscapes are soft, so a higher resolution would make no visible difference
    private const float HeightOfLandscapes = 1000;
    private const string Wide = "wide"; // folder of the landscapes that fill wide windows
    private const float ScaleOfWideLands = 1; // pixels per unit for landscapes beside the map
    private const float ScaleOfWideLandscapes = 0.75f; // pixels per unit for landscapes behind boards
    private const float WidthOfWideLandscapes = 2000;

    /// <summary>Pixels per unit of the drawing. Two are enough for large screens.</summary>
    public float Scale { get; private init; } = 2;

    /// <summary>Positions, for example of buttons, from the first comment of the SVG file. In the drawing's units, from the lower left.</summary>
    public IReadOnlyList<Vector2> MarkedPoints { get; private init; } = [];

    /// <summary>The picture on which the game draws this one, as snow on a meadow, and the changes of that picture's colors. Null for most.</summary>
    public BasePicture? BasePicture { get; private init; }

    /// <exception cref="FormatException">The message contains the file, and the line if the line is known.</exception>
    public static Painting FromSvg(string path)
    {
        try
        {
            return Draw(path, File.ReadAllText(path));
        }
        catch (XmlException error)
        {
            throw new FormatException($"{path}: Line {error.LineNumber}: {error.Message}", error);
        }
        catch (Exception error) when (error is not IOException) // the SVG library throws many kinds of exceptions
        {
            throw new FormatException($"{path}: {error.Message}", error);
        }
    }

    private static Painting Draw(string path, string text)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(text) ?? throw new FormatException("The drawing can't be rendered.");
        var bounds = picture.CullRect;
        var scale = ScaleOf(bounds, isWide: Path.GetFileName(Path.GetDirectoryName(path)) == Wide);
        var size = new SKSizeI((int)MathF.Round(bounds.Width * scale), (int)MathF.Round(bounds.Height * scale));

        using var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(size.Width / bounds.Width, size.Height / bounds.Height); // fills the last row and column, too, when the size was rounded
        canvas.DrawPicture(picture, -bounds.Left, -bounds.Top);
        canvas.Flush();

        var pixels = bitmap.Bytes;
        var border = FindBorder(text);
        var basePicture = FindBasePicture(text);
        if (basePicture is not null) ReduceShades(pixels);
        var whole = new SKRectI(0, 0, size.Width, size.Height);
        var kept = border.IsEmpty && basePicture is null ? FindVisible(pixels, size) : whole;
        if (kept.IsEmpty) throw new FormatException("The drawing is empty.");
        return new(Path.GetFileNameWithoutExtension(path), size, kept, pixels, border)
        {
            MarkedPoints = FindMarkedPoints(text, bounds.Height),
            Scale = scale,
            BasePicture = basePicture,
        };
    }

    /// <summary>Returns a gray, paler copy for disabled items.</summary>
    public Painting ToGray()
    {
        var gray = new byte[Pixels.Length];
        for (var i = 0; i < gray.Length; i += 4)
        {
            var brightness = (Pixels[i] * 54 + Pixels[i + 1] * 183 + Pixels[i + 2] * 19) >> 8;
            gray[i] = gray[i + 1] = gray[i + 2] = (byte)((brightness * 5 + Pixels[i + 3] * 2) / 8); // black becomes dark gray
            gray[i + 3] = Pixels[i + 3];
        }
        return this with { Name = Name + Pictures.GraySuffix, Pixels = gray };
    }

    private static float ScaleOf(SKRect drawing, bool isWide) =>
        drawing.Height < HeightOfLandscapes ? 2
        : !isWide ? ScaleOfLandscapes
        : drawing.Width < WidthOfWideLandscapes ? ScaleOfWideLands
        : ScaleOfWideLandscapes;

    private static SKRectI FindVisible(byte[] pixels, SKSizeI size)
    {
        var left = size.Width;
        var top = size.Height;
        var right = 0;
        var bottom = 0;
        for (var y = 0; y < size.Height; y++)
        {
            for (var x = 0; x < size.Width; x++)
            {
                if (pixels[(y * size.Width + x) * 4 + 3] == 0) continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x + 1);
                top = Math.Min(top, y);
                bottom = Math.Max(bottom, y + 1);
            }
        }
        return left < right ? new(left, top, right, bottom) : SKRectI.Empty;
    }

    // Reads the widths of the borders that don't stretch. Artists write them into a comment of the drawing.
    private static Border FindBorder(string svg)
    {
        var match = NineSlice().Match(svg);
        float Width(int group) => float.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);
        return match.Success ? new(Width(1), Width(4), Width(3), Width(2)) : default;
    }

    // Reads positions, for example of buttons on a map. Artists write them as 38,49 in the drawing's units, from the upper left.
    private static Vector2[] FindMarkedPoints(string svg, float height) =>
    [
        .. Point().Matches(FirstComment().Match(svg).Value)
            .Select(point => new Vector2(int.Parse(point.Groups[1].Value), height - int.Parse(point.Groups[2].Value))),
    ];

    // Blurred edges have countless shades. Keeping only a quarter of them looks the same and halves the size of the file.
    private static void ReduceShades(Span<byte> pixels)
    {
        foreach (ref var value in pixels) value = (byte)Math.Min(255, (value + 2) / 4 * 4);
    }

    private static BasePicture? FindBasePicture(string svg)
    {
        var comment = FirstComment().Match(svg).Value;
        return Over().Match(comment) is { Success: true } over
            ? new(over.Groups[1].Value, [.. Change().Matches(comment).Select(change => change.Value)])
            : null;
    }

    [GeneratedRegex("<!--.*?-->", RegexOptions.Singleline)]
    private static partial Regex FirstComment();

    [GeneratedRegex(@"\b(\d+),(\d+)\b")]
    private static partial Regex Point();

    [GeneratedRegex(@"\bover (\w+), whose colours change\b")]
    private static partial Regex Over();

    [GeneratedRegex("#[0-9A-F]{6}>#[0-9A-F]{6}")]
    private static partial Regex Change();

    [GeneratedRegex(@"\bnine-slice: left (\d+), top (\d+), right (\d+), bottom (\d+)")]
    private static partial Regex NineSlice();
}
