using System.Security.Cryptography;
using System.Text;
using Tarnwick;

namespace VelModule.Security;

/// <summary>
/// Hides what the game and the servers of teams say to each other. Both know the key: sixteen letters of the configuration.
/// What was hidden with another one, or has been damaged, ends in a <see cref="CryptographicException"/>.
/// </summary>
public static class Crypto
{
    private static byte[]? _keyIV;

    private static byte[] Key => _keyIV ?? Encoding.UTF8.GetBytes(PlatformContext.ConfigurationTable.TeamKey);

    /// <summary>Another key than that of the configuration, from now on. Null brings that one back.</summary>
    public static void SetKeyIV(byte[]? newKIV) => _keyIV = newKIV;

    public static string EncryptWithAES(string dataText) => Convert.ToBase64String(EncryptStringWithAES(dataText));

    /// <summary>The bytes become a text first, and that is hidden.</summary>
    public static string EncryptWithAES(byte[] data) => EncryptWithAES(Convert.ToBase64String(data));

    public static byte[] EncryptStringWithAES(string dataText) => EncryptBinaryWithAES(Encoding.UTF8.GetBytes(dataText));

    public static byte[] EncryptBinaryWithAES(byte[] data)
    {
        using var aes = MakeCipher();
        return aes.EncryptCbc(data, aes.Key);
    }

    /// <summary>Bytes come back as the text that they became.</summary>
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
