using System.Security.Cryptography;
using System.Text;
using Tarnwick;

namespace VelModule.Security;

/// <summary>
/// Encryption for messages to and from the team servers. Both sides share a key of 16 characters. Decrypting data that is damaged or has
/// another key throws a <see cref="CryptographicException"/>.
/// </summary>
public static class Crypto
{
    private static byte[]? _keyIV;

    private static byte[] Key => _keyIV ?? Encoding.UTF8.GetBytes(PlatformContext.ConfigurationTable.TeamKey);

    /// <summary>Replaces the key from the configuration. Null restores it.</summary>
    public static void SetKeyIV(byte[]? newKIV) => _keyIV = newKIV;

    public static string EncryptWithAES(string dataText) => Convert.ToBase64String(EncryptStringWithAES(dataText));

    /// <summary>Converts the bytes to Base64 before encrypting them.</summary>
    public static string EncryptWithAES(byte[] data) => EncryptWithAES(Convert.ToBase64String(data));

    public static byte[] EncryptStringWithAES(string dataText) => EncryptBinaryWithAES(Encoding.UTF8.GetBytes(dataText));

    public static byte[] EncryptBinaryWithAES(byte[] data)
    {
        using var aes = MakeCipher();
        return aes.EncryptCbc(data, aes.Key);
    }

    /// <summary>Returns the original text. If bytes were encrypted, returns them as Base64.</summary>
    public static string DecryptWithAES(string base64Encrypted) => DecryptStringWithAES(Convert.FromBase64String(base64Encrypted));

    public static string DecryptStringWithAES(byte[] encrypted) => Encoding.UTF8.GetString(DecryptBinaryWithAES(encrypted));

    public static byte[] DecryptBinaryWithAES(byte[] encrypted)
    {
        using var aes = MakeCipher();
        return aes.DecryptCbc(encrypted, aes.Key);
    }

    private static Aes MakeCipher()
    {
        var aes = Aes.Create();
        aes.Key = Key;
        return aes;
    }
}
