using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>A texture prepared for the graphics card: the largest copy that is needed, and its mipmaps down to one pixel.</summary>
/// <param name="Version">Version of the texture when its pixels were read. They may have changed since.</param>
/// <param name="Quarters">Size of the largest copy, in quarters of the texture's width and height.</param>
/// <param name="Width">Width of the largest copy in pixels.</param>
/// <param name="Buffer">Borrowed from <see cref="PixelBuffers"/>; contains the pixels of all copies.</param>
/// <param name="Places">Position of each copy in the buffer, in bytes. Only one for textures without mipmaps.</param>
internal sealed record MipmapChain(int Version, int Quarters, int Width, int Height, byte[] Buffer, IReadOnlyList<(int Start, int Length)> Places)
{
    public const int AllQuarters = 4;

    private const uint EverySecondByte = 0x00FF00FF;
    private const uint Half = 0x00020002; // added to the sum of four pixels, so that the mean is rounded
    private const uint HalfOfSixteen = 0x00080008; // added to the sum of sixteen pixels, so that the mean is rounded

    /// <summary>Reads and shrinks the pixels of a texture. Can be called on any thread.</summary>
    public static MipmapChain Of(Texture texture, int quarters)
    {
        var version = texture.Version; // read before the pixels, so that changes in the meantime are noticed
        var (width, height, size) = (texture.Width, texture.Height, texture.Width * texture.Height * 4);
        var buffer = PixelBuffers.Take(texture.NeedsMipmaps ? size + SizeOfSmaller(width, height) : size);
        texture.Read(buffer.AsSpan(0, size));
        if (quarters == 3)
        {
            ShrinkToThreeQuarters(buffer, width, height);
            (width, height) = (width / 4 * 3, height / 4 * 3);
        }
        for (var current = AllQuarters; current > quarters && quarters < 3; current /= 2) Halve(from: 0, to: 0);

        var places = new List<(int Start, int Length)> { (0, width * height * 4) };
        var (largestWidth, largestHeight) = (width, height);
        while (texture.NeedsMipmaps && (width > 1 || height > 1))
        {
            var (start, length) = places[^1];
            Halve(start, start + length);
            places.Add((start + length, width * height * 4));
        }
        return new(version, quarters, largestWidth, largestHeight, buffer, places);

        void Halve(int from, int to)
        {
            Shrink(buffer.AsSpan(from), width, height, buffer.AsSpan(to));
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
    }

    private static int SizeOfSmaller(int width, int height)
    {
        var size = 0;
        while (width > 1 || height > 1)
        {
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            size += width * height * 4;
        }
        return size;
    }

    // Each new pixel is the mean of four. The result may overwrite the source. The first frame of the game waits for this
    // method, so it is optimized from the start.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Shrink(Span<byte> large, int width, int height, Span<byte> small)
    {
        var (halfWidth, halfHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var from = MemoryMarshal.Cast<byte, uint>(large);
        var to = MemoryMarshal.Cast<byte, uint>(small);
        var right = width > 1 ? 1 : 0;
        for (var y = 0; y < halfHeight; y++)
        {
            var upper = from.Slice(2 * y * width, width);
            var lower = height > 1 ? from.Slice((2 * y + 1) * width, width) : upper;
            var row = to.Slice(y * halfWidth, halfWidth);
            for (var x = 0; x < row.Length; x++)
            {
                var a = upper[2 * x];
                var b = upper[2 * x + right];
                var c = lower[2 * x];
                var d = lower[2 * x + right];
                var even = (a & EverySecondByte) + (b & EverySecondByte) + (c & EverySecondByte) + (d & EverySecondByte) + Half;
                var odd = (a >> 8 & EverySecondByte) + (b >> 8 & EverySecondByte) + (c >> 8 & EverySecondByte) + (d >> 8 & EverySecondByte) + Half;
                row[x] = even >> 2 & EverySecondByte | (odd >> 2 & EverySecondByte) << 8;
            }
        }
    }

    // Turns every four pixels in a row into three: the first and the last, each mixed with a quarter of its neighbor, and
    // the mean of the inner ones. The result overwrites the source.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void ShrinkToThreeQuarters(Span<byte> pixels, int width, int height)
    {
        var (newWidth, newHeight) = (width / 4 * 3, height / 4 * 3);
        var all = MemoryMarshal.Cast<byte, uint>(pixels);
        for (var y = 0; y < newHeight; y++)
        {
            var (top, topShare) = PairFor(y);
            var upper = all.Slice(top * width, width);
            var lower = all.Slice((top + 1) * width, width);
            var row = all.Slice(y * newWidth, newWidth);
            for (var x = 0; x < row.Length; x++)
            {
                var (left, leftShare) = PairFor(x);
                var (a, b) = (topShare * leftShare, topShare * (4 - leftShare));
                var (c, d) = ((4 - topShare) * leftShare, (4 - topShare) * (4 - leftShare));
                var even = (upper[left] & EverySecondByte) * a + (upper[left + 1] & EverySecondByte) * b
                    + (lower[left] & EverySecondByte) * c + (lower[left + 1] & EverySecondByte) * d + HalfOfSixteen;
                var odd = (upper[left] >> 8 & EverySecondByte) * a + (upper[left + 1] >> 8 & EverySecondByte) * b
                    + (lower[left] >> 8 & EverySecondByte) * c + (lower[left + 1] >> 8 & EverySecondByte) * d + HalfOfSixteen;
                row[x] = even >> 4 & EverySecondByte | (odd >> 4 & EverySecondByte) << 8;
            }
        }

        // Returns which two neighboring pixels are mixed to the new pixel i: index of the first one, and its share in quarters.
        static (int First, uint Quarters) PairFor(int i) => (i / 3 * 4 + i % 3, 3 - (uint)(i % 3));
    }
}
