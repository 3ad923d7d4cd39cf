using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Tarnwick.Native;

/// <summary>ID of the device: its advertising ID, or a random GUID if there is none. The ID itself is stored on the device; only its hash is sent.</summary>
internal static class DeviceIdentity
{
    private const string Key = "DeviceUniqueId";
    private const string Zeros = "00000000-0000-0000-0000-000000000000"; // advertising ID that all devices report on which ad tracking is limited

    /// <summary>Whether an ID is known, and unique to this device.</summary>
    public static bool IsValidAdvertisingId(string? advertisingID) =>
        advertisingID is { Length: > 0 } and not (NativeInterfaceBase.Unknown or Zeros);

    /// <param name="lookUp">Asks the device for its ID. Called only while no ID is stored.</param>
    public static string StaticAdvertiserIdentifier(Func<string> lookUp)
    {
        var stored = Preferences.Current.GetString(Key);
        if (IsValidAdvertisingId(stored)) return stored;
        var id = lookUp();
        if (!IsValidAdvertisingId(id)) id = $"{Guid.NewGuid()}_GUID";
        PreferenceSaver.Set(Key, id);
        return id;
    }

    /// <inheritdoc cref="StaticAdvertiserIdentifier"/>
    [SuppressMessage("Security", "CA5351", Justification = "Only identifies a device. Security doesn't depend on it.")]
    public static string VendorIdentifier(Func<string> lookUp) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(StaticAdvertiserIdentifier(lookUp))));
}
