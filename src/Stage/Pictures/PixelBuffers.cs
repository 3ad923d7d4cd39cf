using System.Collections.Concurrent;

namespace Coppermere.Stage;

/// <summary>
/// Reuses buffers for pages that are decompressed on their way to the graphics card. With a new buffer for each page, most of
/// the game's memory would be garbage waiting for its collection.
/// </summary>
public static class PixelBuffers
{
    private const int MaxUnused = 8; // number of buffers kept for reuse; up to four pages are loaded at once, each with the page on which it is drawn
    private const int MinReusedSize = 1_000_000; // bytes; smaller buffers aren't reused
    private const int BufferSize = 14_400_000; // bytes; enough for the largest page and its mipmaps

    private static readonly ConcurrentBag<byte[]> Unused = [];

    /// <returns>A buffer with at least this length and undefined contents.</returns>
    public static byte[] Take(int length)
    {
        if (length < MinReusedSize) return new byte[length];
        if (Unused.TryTake(out var buffer) && buffer.Length >= length) return buffer;
        return GC.AllocateUninitializedArray<byte>(Math.Max(length, BufferSize));
    }

    public static void Return(byte[] buffer)
    {
        if (buffer.Length >= BufferSize && Unused.Count < MaxUnused) Unused.Add(buffer);
    }

    public static void Empty() => Unused.Clear();
}
