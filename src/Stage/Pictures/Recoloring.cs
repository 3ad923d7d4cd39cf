using System.Numerics;
using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>
/// Changes the colors of a picture. A few colors are mapped explicitly. Each other color shifts like the mapped ones that are
/// closest to it, so that lights and shades are kept.
/// </summary>
public sealed class Recoloring
{
    private const int Steps = 32; // the table of new colors has this many steps per color channel; colors in between are interpolated
    private const int Row = Steps + 1;

    private readonly (Vector4 From, Vector4 Shift)[] _shifts;
    private readonly Lazy<Vector4[]> _table;

    /// <param name="changes">For example "#92DAB6>#C6DFF6": the old color and the new one.</param>
    public Recoloring(IEnumerable<string> changes)
    {
        var pairs = changes.Select(change => Array.ConvertAll(change.Split('>'), color => ToVector(Color.Parse(color))));
        _shifts = [.. pairs.Select(pair => (pair[0], pair[1] - pair[0]))];
        _table = new(() => [.. Enumerable.Range(0, Row * Row * Row).Select(i => Find(new Vector4(i % Row, i / Row % Row, i / Row / Row, 0) / Steps))]);
    }

    public Color Of(Color color)
    {
        var found = Find(ToVector(color));
        return new(found.X, found.Y, found.Z, color.A);
    }

    /// <summary>Recolors the lower picture and draws the upper one over it.</summary>
    /// <param name="pixels">The upper picture in RGBA bytes with premultiplied alpha. Receives the result.</param>
    /// <param name="basePixels">Pixels of the lower picture, in the same size and format.</param>
    public void DrawOver(Span<byte> pixels, ReadOnlySpan<byte> basePixels)
    {
        var (last, color) = (0u, Vector4.Zero);
        var colors = MemoryMarshal.Cast<byte, uint>(basePixels);
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var transparency = 255 - pixels[i + 3];
            if (transparency == 0 || basePixels[i + 3] == 0) continue;
            // Neighboring pixels often have the same color, so the last result is reused.
            if (colors[i / 4] != last) (last, color) = (colors[i / 4], Mix(basePixels.Slice(i, 4)));
            var added = color * transparency + new Vector4(0.5f);
            pixels[i] += (byte)added.X;
            pixels[i + 1] += (byte)added.Y;
            pixels[i + 2] += (byte)added.Z;
            pixels[i + 3] += (byte)added.W;
        }
    }

    private static Vector4 ToVector(Color color) => new(color.R, color.G, color.B, 0);

    private Vector4 Find(Vector4 color)
    {
        var (sum, weights) = (Vector4.Zero, 0f);
        foreach (var (from, shift) in _shifts)
        {
            var distance = Vector4.DistanceSquared(color, from) + 0.0004f;
            var weight = 1 / (distance * distance);
            sum += weight * shift;
            weights += weight;
        }
        return Vector4.Clamp(weights > 0 ? color + sum / weights : color, Vector4.Zero, Vector4.One);
    }

    // Interpolates between the eight nearest colors of the table. The result has the pixel's alpha, premultiplied.
    private Vector4 Mix(ReadOnlySpan<byte> pixel)
    {
        var table = _table.Value;
        var place = new Vector3(pixel[0], pixel[1], pixel[2]) * Steps / pixel[3];
        var (x, y, z) = (Math.Min((int)place.X, Steps - 1), Math.Min((int)place.Y, Steps - 1), Math.Min((int)place.Z, Steps - 1));
        var share = place - new Vector3(x, y, z);
        var corner = x + y * Row + z * Row * Row;
        Vector4 Along(int start) => Vector4.Lerp(table[start], table[start + 1], share.X);
        var color = Vector4.Lerp(
            Vector4.Lerp(Along(corner), Along(corner + Row), share.Y),
            Vector4.Lerp(Along(corner + Row * Row), Along(corner + Row * Row + Row), share.Y),
            share.Z);
        return (color with { W = 1 }) * (pixel[3] / 255f);
    }
}
