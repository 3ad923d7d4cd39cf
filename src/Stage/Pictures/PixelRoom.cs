using System.Collections.Concurrent;

namespace Coppermere.Stage;

/// <summary>
/// Lends room for pages that are unpacked on their way to the graphics card. If each took new room, most of the game's memory would be
/// such that nobody uses any more, and nobody has collected yet.
/// </summary>
public static class PixelRoom
{
    private const int MostInReserve = 8; // a page may lie on another one
    private const int Large = 1_000_000; // bytes: what is smaller needn't be lent
    private const int Usual = 14_400_000; // the largest page has room, with its smaller copies

    private static readonly ConcurrentBag<byte[]> Reserve = [];

    /// <returns>At least that many bytes. Anything may be in them.</returns>
    public static byte[] Take(int length)
    {
        if (length < Large) return new byte[length];
        return Reserve.TryTake(out var room) && room.Length >= length ? room : GC.AllocateUninitializedArray<byte>(Math.Max(length, Usual));
    }

    public static void Return(byte[] room)
    {
        if (room.Length >= Usual && Reserve.Count < MostInReserve) Reserve.Add(room);
    }

    /// <summary>Nothing is kept in reserve any more.</summary>
    public static void Empty() => Reserve.Clear();
}
