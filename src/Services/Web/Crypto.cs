using System.Security.Cryptography;
using System.Text;

namespace Tarnwick;

/// <summary>Hides whole messages: for servers that don't pad as <see cref="Encryptor"/> does.</summary>
public static class Crypto
{
    /// <summary>Base64 in Base64, as the servers expect it.</summary>
    public static string EncryptWithAES(byte[] data) =>
        Convert.ToBase64String(EncryptBinaryWithAES(Encoding.UTF8.GetBytes(Convert.ToBase64String(data))));

    public static byte[] DecryptWithAES(string cipher) =>
        Convert.FromBase64String(Encoding.UTF8.GetString(DecryptBinaryWithAES(Convert.FromBase64String(cipher))));

    public static byte[] EncryptBinaryWithAES(byte[] data)
    {
        using var aes = Encryptor.MakeCipher();
        return aes.EncryptCbc(data, aes.Key);
    }

    /// <summary>Throws a <see cref="CryptographicException"/> for what was written with another key.</summary>
    public static byte[] DecryptBinaryWithAES(byte[] cipher)
    {
        using var aes = Encryptor.MakeCipher();
        return aes.DecryptCbc(cipher, aes.Key);
    }
}
