using System.Numerics;
using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>
/// Gives a picture other colours: a few are named, and each other one goes the way of those that are most like it, so that
/// lights and shades stay as they were drawn.
/// </summary>
public sealed class Repainting
{
    private const int Steps = 32; // of each channel; between them colours are mixed
    private const int Row = Steps + 1;

    private readonly (Vector4 From, Vector4 Way)[] _ways;
    private readonly Lazy<Vector4[]> _table;

    /// <param name="changes">Such as "#92DAB6>#C6DFF6": a colour as it is, and as it shall be.</param>
    public Repainting(IEnumerable<string> changes)
    {
        var pairs = changes.Select(change => Array.ConvertAll(change.Split('>'), color => ToVector(Color.Parse(color))));
        _ways = [.. pairs.Select(pair => (pair[0], pair[1] - pair[0]))];
        _table = new(() => [.. Enumerable.Range(0, Row * Row * Row).Select(i => Find(new Vector4(i % Row, i / Row % Row, i / Row / Row, 0) / Steps))]);
    }

    public Color Of(Color color)
    {
        var found = Find(ToVector(color));
        return new(found.X, found.Y, found.Z, color.A);
    }

    /// <summary>Puts a drawing on another one, which gets its new colours.</summary>
    /// <param name="pixels">Of the drawing: RGBA bytes, multiplied by their opacity. They take the whole picture.</param>
    /// <param name="ground">The pixels of the other one, as many.</param>
    public void PutOn(Span<byte> pixels, ReadOnlySpan<byte> ground)
    {
        var (last, color) = (0u, Vector4.Zero);
        var colors = MemoryMarshal.Cast<byte, uint>(ground);
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var through = 255 - pixels[i + 3];
            if (through == 0 || ground[i + 3] == 0) continue;
            if (colors[i / 4] != last) (last, color) = (colors[i / 4], Mix(ground.Slice(i, 4))); // neighbours are often alike
            var added = color * through + new Vector4(0.5f);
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
        foreach (var (from, way) in _ways)
        {
            var far = Vector4.DistanceSquared(color, from) + 0.0004f;
            var weight = 1 / (far * far);
            sum += weight * way;
            weights += weight;
        }
        return Vector4.Clamp(weights > 0 ? color + sum / weights : color, Vector4.Zero, Vector4.One);
    }

    // From the eight colours of the table that lie around it; multiplied by its opacity, as it was.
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
