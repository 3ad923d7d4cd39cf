using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>A texture as the graphics card wants it: as large as it is needed, then each time half as large, down to one pixel.</summary>
/// <param name="Version">That of the texture when its pixels were read: they may have changed since.</param>
/// <param name="Quarters">How many quarters of the texture's width and height the largest copy has.</param>
/// <param name="Width">The width of that copy.</param>
/// <param name="Height">The same.</param>
/// <param name="Room">Lent, with the pixels of all copies.</param>
/// <param name="Places">Where each copy lies there, in bytes. There is only one if the texture is never drawn smaller.</param>
internal sealed record ShrunkCopies(int Version, int Quarters, int Width, int Height, byte[] Room, IReadOnlyList<(int Start, int Length)> Places)
{
    public const int AllQuarters = 4;

    private const uint EverySecondByte = 0x00FF00FF;
    private const uint Half = 0x00020002; // rounds sums of four
    private const uint HalfOfSixteen = 0x00080008; // rounds sums of sixteen

    /// <summary>Works on any thread.</summary>
    public static ShrunkCopies Of(Texture texture, int quarters)
    {
        var version = texture.Version; // before its pixels: who writes meanwhile raises it
        var (width, height, size) = (texture.Width, texture.Height, texture.Width * texture.Height * 4);
        var room = PixelRoom.Take(texture.Shrinks ? size + SizeOfSmaller(width, height) : size);
        texture.Read(room.AsSpan(0, size));
        if (quarters == 3)
        {
            LeaveThreeQuarters(room, width, height);
            (width, height) = (width / 4 * 3, height / 4 * 3);
        }
        for (var left = AllQuarters; left > quarters && quarters < 3; left /= 2) Halve(from: 0, to: 0);

        var places = new List<(int Start, int Length)> { (0, width * height * 4) };
        var (largestWidth, largestHeight) = (width, height);
        while (texture.Shrinks && (width > 1 || height > 1))
        {
            var (start, length) = places[^1];
            Halve(start, start + length);
            places.Add((start + length, width * height * 4));
        }
        return new(version, quarters, largestWidth, largestHeight, room, places);

        void Halve(int from, int to)
        {
            Shrink(room.AsSpan(from), width, height, room.AsSpan(to));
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

    // Each pixel is the mean of four, and may take the place of the first of them. The first pictures of the game wait for this: it is
    // compiled well from the start.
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
                var (a, b, c, d) = (upper[2 * x], upper[2 * x + right], lower[2 * x], lower[2 * x + right]);
                var even = (a & EverySecondByte) + (b & EverySecondByte) + (c & EverySecondByte) + (d & EverySecondByte) + Half;
                var odd = (a >> 8 & EverySecondByte) + (b >> 8 & EverySecondByte) + (c >> 8 & EverySecondByte) + (d >> 8 & EverySecondByte) + Half;
                row[x] = even >> 2 & EverySecondByte | (odd >> 2 & EverySecondByte) << 8;
            }
        }
    }

    // Of four pixels in a row, three are left: the outer ones with a quarter of their neighbours, the mean of the inner ones between. They
    // take the place of the others.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void LeaveThreeQuarters(Span<byte> pixels, int width, int height)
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

        // The first of two pixels of which a new one is made, and how many quarters of it.
        static (int First, uint Quarters) PairFor(int i) => (i / 3 * 4 + i % 3, 3 - (uint)(i % 3));
    }
}
