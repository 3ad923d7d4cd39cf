using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Tarnwick.Native;

/// <summary>Id of the device: an existing one or a random GUID. It is stored, and sent only as a hash.</summary>
internal static class DeviceIdentity
{
    private const string Key = "DeviceUniqueId";
    private const string Zeros = "00000000-0000-0000-0000-000000000000"; // sent for players who have limited ad tracking

    /// <summary>Checks that the id is unique to this device.</summary>
    public static bool IsValidAdvertisingId(string? advertisingID) =>
        advertisingID is { Length: > 0 } and not (NativeInterfaceBase.Unknown or Zeros);

    /// <param name="lookUp">Called only while no id is stored.</param>
    public static string StaticAdvertiserIdentifier(Func<string> lookUp)
    {
        var kept = Preferences.Current.GetString(Key);
        if (IsValidAdvertisingId(kept)) return kept;
        var id = lookUp();
        if (!IsValidAdvertisingId(id)) id = $"{Guid.NewGuid()}_GUID";
        PreferenceSaver.Set(Key, id);
        return id;
    }

    /// <inheritdoc cref="StaticAdvertiserIdentifier"/>
    [SuppressMessage("Security", "CA5351", Justification = "It names a device, and guards nothing.")]
    public static string VendorIdentifier(Func<string> lookUp) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(StaticAdvertiserIdentifier(lookUp))));
}
