using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Tarnwick.Native;

/// <summary>By what a device is known: an id that it has anyway, or one made by chance. It is kept from then on, and told only as a digest.</summary>
internal static class DeviceIdentity
{
    private const string Key = "DeviceUniqueId";
    private const string Zeros = "00000000-0000-0000-0000-000000000000"; // of players who don't want to be known

    /// <summary>It belongs to this device, and to no other.</summary>
    public static bool IsValidAdvertisingId(string? advertisingID) =>
        advertisingID is { Length: > 0 } and not (NativeInterfaceBase.Nothing or Zeros);

    /// <param name="lookUp">Asked only for as long as nothing is kept.</param>
    public static string StaticAdvertiserIdentifier(Func<string> lookUp)
    {
        var kept = Preferences.Current.GetString(Key);
        if (IsValidAdvertisingId(kept)) return kept;
        var id = lookUp();
        if (!IsValidAdvertisingId(id)) id = $"{Guid.NewGuid()}_GUID";
        Remember.Set(Key, id);
        return id;
    }

    /// <inheritdoc cref="StaticAdvertiserIdentifier"/>
    [SuppressMessage("Security", "CA5351", Justification = "It names a device, and guards nothing.")]
    public static string VendorIdentifier(Func<string> lookUp) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(StaticAdvertiserIdentifier(lookUp))));
}
