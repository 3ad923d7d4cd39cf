using System.Runtime.InteropServices;
using Coppermere.OldToolkit;

namespace VelModule.Core;

/// <summary>Makes and changes pictures pixel by pixel.</summary>
public static class TWTool
{
    /// <summary>One colour all over.</summary>
    public static Texture CreateDummyTexture(int width, int height, Color color)
    {
        var texture = new Texture(width, height) { Shrinks = true };
        PixelsOf(texture).Fill(color.Pack());
        return texture;
    }

    public static Vector2 GetScreenPixelSize()
    {
        var screen = World.Current.The<PlayerScreen>();
        return new(screen.PixelWidth, screen.PixelHeight);
    }

    /// <summary>Lays pictures side by side, row by row from the upper left. Those that find no place are left out.</summary>
    /// <param name="obj">What they are painted into; the rest of it becomes clear.</param>
    /// <param name="textures">Each is stretched to its cell.</param>
    /// <param name="xCount">Columns.</param>
    /// <param name="yCount">Rows.</param>
    public static void MergeTexture2D(Texture obj, IEnumerable<Texture> textures, int xCount, int yCount)
    {
        if (xCount <= 0 || yCount <= 0) return;
        var (width, height) = (obj.Width / xCount, obj.Height / yCount);
        var rest = obj.Height - yCount * height; // stays free at the top
        var pixels = PixelsOf(obj);
        pixels.Clear();
        foreach (var (cell, texture) in textures.Take(xCount * yCount).Index())
        {
            var source = PixelsOf(texture);
            for (var y = 0; y < height; y++)
            {
                var from = texture.Height - 1 - y * texture.Height / height; // rows are counted from below
                var to = rest + (cell / xCount + 1) * height - 1 - y;
                for (var x = 0; x < width; x++)
                    pixels[to * obj.Width + cell % xCount * width + x] = source[from * texture.Width + x * texture.Width / width];
            }
        }
        obj.Changed(0, obj.Height);
    }

    /// <summary>Every pixel covers what lies behind it, in the colour that it has.</summary>
    public static void ConvertToNonTransparent(Texture obj)
    {
        var pixels = obj.Pixels;
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var alpha = Math.Max(pixels[i + 3], (byte)1);
            for (var channel = i; channel < i + 3; channel++) pixels[channel] = (byte)Math.Min(byte.MaxValue, pixels[channel] * byte.MaxValue / alpha);
            pixels[i + 3] = byte.MaxValue;
        }
        obj.Changed(0, obj.Height);
    }

    /// <param name="color">Opacity, red, green and blue, the last in the lowest byte.</param>
    public static Color UIntToColor(uint color) =>
        new((color >> 16 & 0xFF) / 255f, (color >> 8 & 0xFF) / 255f, (color & 0xFF) / 255f, (color >> 24) / 255f);

    public static uint ColorToUInt(Color color)
    {
        return Byte(color.A) << 24 | Byte(color.R) << 16 | Byte(color.G) << 8 | Byte(color.B);

        static uint Byte(float share) => (uint)MathF.Round(Math.Clamp(share, 0, 1) * 255);
    }

    private static Span<uint> PixelsOf(Texture texture) => MemoryMarshal.Cast<byte, uint>(texture.Pixels);
}
