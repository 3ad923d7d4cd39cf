using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace VelModule.Utility;

/// <summary>A number that is always the same for the same user and spreads users evenly over the buckets.</summary>
public static class UserUniqueIndex
{
    /// <summary>The user of this device.</summary>
    public static string Vid { get; set; } = "";

    public static IReadOnlyList<byte> HashedVid => Hash(Vid);

    /// <summary>From 0 to just below <paramref name="max"/>, for the user of this device.</summary>
    public static int GetUniqueIndex(int max) => GetUniqueIndex(Vid, max);

    /// <summary>From 0 to just below <paramref name="max"/>.</summary>
    public static int GetUniqueIndex(string userId, int max)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(max);
        return IndexOf(Hash(userId), max);
    }

    // As 64 bits, for the smallest 32-bit number has no positive counterpart.
    internal static int IndexOf(ReadOnlySpan<byte> digest, int max) =>
        (int)(Math.Abs((long)BinaryPrimitives.ReadInt32LittleEndian(digest)) % max);

    [SuppressMessage("Security", "CA5351", Justification = "It spreads users evenly, and guards nothing.")]
    private static byte[] Hash(string userId) => MD5.HashData(Encoding.ASCII.GetBytes(userId));
}
