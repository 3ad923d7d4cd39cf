using System.Globalization;
using System.Text.RegularExpressions;
using Coppermere.Stage;
using SkiaSharp;
using Svg.Skia;

namespace Coppermere.Bake;

/// <summary>A drawing turned into pixels, without its transparent rim.</summary>
/// <param name="Name">That of its file.</param>
/// <param name="Size">Of the whole drawing, in pixels.</param>
/// <param name="Kept">The part that is not transparent, in pixels from the upper left.</param>
/// <param name="Pixels">RGBA bytes of the whole drawing, multiplied by their opacity.</param>
/// <param name="Border">What doesn't stretch, in units.</param>
public sealed partial record Painting(string Name, SKSizeI Size, SKRectI Kept, byte[] Pixels, Border Border)
{
    /// <summary>Pixels for each unit of a drawing, so that it stays crisp on a large screen.</summary>
    public const int Scale = 2;

    public static Painting FromSvg(string path)
    {
        var text = File.ReadAllText(path);
        using var svg = new SKSvg();
        var picture = svg.FromSvg(text) ?? throw new InvalidDataException($"{path} can't be drawn.");
        var bounds = picture.CullRect;
        var size = new SKSizeI((int)MathF.Round(bounds.Width * Scale), (int)MathF.Round(bounds.Height * Scale));

        using var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(Scale);
        canvas.DrawPicture(picture, -bounds.Left, -bounds.Top);
        canvas.Flush();

        var pixels = bitmap.Bytes;
        var border = FindBorder(text);
        var whole = new SKRectI(0, 0, size.Width, size.Height);
        var kept = border.IsEmpty ? FindVisible(pixels, size) : whole;
        return new(Path.GetFileNameWithoutExtension(path), size, kept.IsEmpty ? new(0, 0, 1, 1) : kept, pixels, border);
    }

    /// <summary>The same drawing without its colours, for what can't be used.</summary>
    public Painting InGrey()
    {
        var grey = new byte[Pixels.Length];
        for (var i = 0; i < grey.Length; i += 4)
        {
            var light = (Pixels[i] * 54 + Pixels[i + 1] * 183 + Pixels[i + 2] * 19) >> 8;
            grey[i] = grey[i + 1] = grey[i + 2] = (byte)light;
            grey[i + 3] = Pixels[i + 3];
        }
        return this with { Name = Name + Pictures.GreySuffix, Pixels = grey };
    }

    private static SKRectI FindVisible(byte[] pixels, SKSizeI size)
    {
        var (left, top, right, bottom) = (size.Width, size.Height, 0, 0);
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

    // Artists write the widths into the first comment of a drawing that may be stretched.
    private static Border FindBorder(string svg)
    {
        var match = NineSlice().Match(svg);
        float Width(int group) => float.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);
        return match.Success ? new(Width(1), Width(4), Width(3), Width(2)) : default;
    }

    [GeneratedRegex(@"<!-- nine-slice: left (\d+), top (\d+), right (\d+), bottom (\d+)")]
    private static partial Regex NineSlice();
}
