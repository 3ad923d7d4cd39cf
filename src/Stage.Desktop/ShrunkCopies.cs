using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>A texture as the graphics card wants it: at full size, then each time half as large, down to one pixel.</summary>
internal static class ShrunkCopies
{
    private const uint EverySecondByte = 0x00FF00FF;
    private const uint Half = 0x00020002; // rounds sums of four

    /// <summary>Only the full size, if the texture is never drawn smaller. Works on any thread.</summary>
    public static byte[][] Of(Texture texture)
    {
        var (width, height) = (texture.Width, texture.Height);
        var copies = new List<byte[]> { texture.Read() };
        while (texture.Shrinks && (width > 1 || height > 1))
        {
            copies.Add(Shrink(copies[^1], width, height));
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        return [.. copies];
    }

    // Each pixel is the mean of four. The first pictures of the game wait for this: it is compiled well from the start.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static byte[] Shrink(byte[] large, int width, int height)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var small = new byte[halfWidth * halfHeight * 4];
        var from = MemoryMarshal.Cast<byte, uint>(large);
        var to = MemoryMarshal.Cast<byte, uint>(small.AsSpan());
        var right = width > 1 ? 1 : 0;
        for (var y = 0; y < halfHeight; y++)
        {
            var upper = from.Slice(2 * y * width, width);
            var lower = height > 1 ? from.Slice((2 * y + 1) * width, width) : upper;
            var row = to.Slice(y * halfWidth, halfWidth);
            for (var x = 0; x < row.Length; x++)
            {
                var (a, b, c, d) = (upper[2 * x], upper[2 * x + right], lower[2 * x], lower[2 * x + right]);
                var even = (a & EverySecondByte) + (b & EverySecondByte) + (c & EverySecondByte) + (d & EverySecondByte) + Half;
                var odd = (a >> 8 & EverySecondByte) + (b >> 8 & EverySecondByte) + (c >> 8 & EverySecondByte) + (d >> 8 & EverySecondByte) + Half;
                row[x] = even >> 2 & EverySecondByte | (odd >> 2 & EverySecondByte) << 8;
            }
        }
        return small;
    }
}
