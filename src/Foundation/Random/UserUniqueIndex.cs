using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace VelModule.Utility;

/// <summary>Hashes a user ID to a bucket. The same user always gets the same bucket, and users are spread evenly.</summary>
public static class UserUniqueIndex
{
    /// <summary>ID of this device's user.</summary>
    public static string Vid { get; set; } = "";

    public static IReadOnlyList<byte> HashedVid => Hash(Vid);

    /// <summary>Returns the bucket of this device's user, from 0 to <paramref name="max"/> - 1.</summary>
    public static int GetUniqueIndex(int max) => GetUniqueIndex(Vid, max);

    /// <summary>Returns the user's bucket, from 0 to <paramref name="max"/> - 1.</summary>
    public static int GetUniqueIndex(string userId, int max)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(max);
        return IndexOf(Hash(userId), max);
    }

    // Converts to 64 bits first, because the smallest 32-bit number has no absolute value in 32 bits.
    internal static int IndexOf(ReadOnlySpan<byte> digest, int max) =>
        (int)(Math.Abs((long)BinaryPrimitives.ReadInt32LittleEndian(digest)) % max);

    [SuppressMessage("Security", "CA5351", Justification = "Only spreads users evenly. Security doesn't depend on it.")]
    private static byte[] Hash(string userId) => MD5.HashData(Encoding.ASCII.GetBytes(userId));
}
