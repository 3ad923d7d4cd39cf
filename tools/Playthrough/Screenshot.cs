namespace Coppermere.Playthrough;

/// <summary>A screenshot: the red, green and blue bytes of each pixel, from the top row to the bottom row.</summary>
internal sealed record Screenshot(int Width, byte[] Pixels)
{
    public (byte R, byte G, byte B) this[int x, int y]
    {
        get
        {
            var i = (y * Width + x) * 3;
            return (Pixels[i], Pixels[i + 1], Pixels[i + 2]);
        }
    }

    /// <summary>Returns the hue in degrees, or null if the pixel is nearly gray.</summary>
    public int? HueAt(int x, int y)
    {
        var (r, g, b) = this[x, y];
        var (max, min) = (Math.Max(r, Math.Max(g, b)), Math.Min(r, Math.Min(g, b)));
        var range = max - min;
        if (range * 5 < max * 2) return null;
        var hue = max == r ? 60.0 * (g - b) / range : max == g ? 120 + 60.0 * (b - r) / range : 240 + 60.0 * (r - g) / range;
        return ((int)hue + 360) % 360;
    }

    /// <summary>Returns the number of clearly different colors.</summary>
    public int CountColors()
    {
        var colors = new HashSet<int>();
        for (var i = 0; i < Pixels.Length; i += 3) colors.Add((Pixels[i] >> 4) << 8 | (Pixels[i + 1] >> 4) << 4 | Pixels[i + 2] >> 4);
        return colors.Count;
    }

    /// <summary>Returns the share of clearly different pixels, from 0 to 1.</summary>
    public double DifferenceTo(Screenshot other) => DifferenceTo(other, ..);

    /// <summary>Counts clearly different pixels only in some rows. Returns them as a share of the whole picture, from 0 to 1.</summary>
    public double DifferenceTo(Screenshot other, Range rows)
    {
        var (first, count) = rows.GetOffsetAndLength(Pixels.Length / 3 / Width);
        var different = 0;
        for (var i = first * Width * 3; i < (first + count) * Width * 3; i += 3)
            if (Distance(i) + Distance(i + 1) + Distance(i + 2) > 60) different++;
        return different * 3.0 / Pixels.Length;

        int Distance(int i) => Math.Abs(Pixels[i] - other.Pixels[i]);
    }
}
