using System.Runtime.InteropServices;
using Coppermere.OldToolkit;

namespace VelModule.Core;

/// <summary>Creates and changes textures pixel by pixel.</summary>
public static class TWTool
{
    /// <summary>Creates a texture filled with one color.</summary>
    public static Texture CreateDummyTexture(int width, int height, Color color)
    {
        var texture = new Texture(width, height) { NeedsMipmaps = true };
        PixelsOf(texture).Fill(color.Pack());
        return texture;
    }

    public static Vector2 GetScreenPixelSize()
    {
        var screen = World.Current.GetSingleton<PlayerScreen>();
        return new(screen.PixelWidth, screen.PixelHeight);
    }

    /// <summary>Copies textures into a grid, row by row from the upper left. Ignores textures for which the grid has no cell left.</summary>
    /// <param name="obj">Texture to draw into. Pixels outside the grid become transparent.</param>
    /// <param name="textures">Each is stretched to the size of its cell.</param>
    public static void MergeTexture2D(Texture obj, IEnumerable<Texture> textures, int xCount, int yCount)
    {
        if (xCount <= 0 || yCount <= 0) return;
        var (width, height) = (obj.Width / xCount, obj.Height / yCount);
        var unusedRows = obj.Height - yCount * height; // pixel rows above the grid, which stay transparent
        var pixels = PixelsOf(obj);
        pixels.Clear();
        foreach (var (cell, texture) in textures.Take(xCount * yCount).Index())
        {
            var source = PixelsOf(texture);
            for (var y = 0; y < height; y++)
            {
                var sourceRow = texture.Height - 1 - y * texture.Height / height; // y = 0 is the lowest row of the cell, but textures begin with the top row
                var targetRow = unusedRows + (cell / xCount + 1) * height - 1 - y;
                for (var x = 0; x < width; x++)
                    pixels[targetRow * obj.Width + cell % xCount * width + x] = source[sourceRow * texture.Width + x * texture.Width / width];
            }
        }
        obj.Changed(0, obj.Height);
    }

    /// <summary>Makes every pixel opaque but keeps its color, which textures store premultiplied by alpha.</summary>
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

    /// <param name="color">ARGB, with blue in the lowest byte.</param>
    public static Color UIntToColor(uint color) =>
        new((color >> 16 & 0xFF) / 255f, (color >> 8 & 0xFF) / 255f, (color & 0xFF) / 255f, (color >> 24) / 255f);

    public static uint ColorToUInt(Color color)
    {
        return Byte(color.A) << 24 | Byte(color.R) << 16 | Byte(color.G) << 8 | Byte(color.B);

        static uint Byte(float share) => (uint)MathF.Round(Math.Clamp(share, 0, 1) * 255);
    }

    private static Span<uint> PixelsOf(Texture texture) => MemoryMarshal.Cast<byte, uint>(texture.Pixels);
}
