using System.Security.Cryptography;
using System.Text;

namespace VovUzorudid.Core.Security;

/// <summary>Encrypts texts with AES.</summary>
public static class Cipher
{
    /// <param name="key">16, 24 or 32 bytes.</param>
    /// <param name="IV">16 bytes. Use new ones each time, so that the same text gives different results.</param>
    public static string Encrypt(string plainText, byte[] key, byte[] IV)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(plainText), IV));
    }

    /// <summary>Throws a <see cref="CryptographicException"/> if the key is wrong.</summary>
    public static string Decrypt(string cipherText, byte[] key, byte[] IV)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipherText), IV));
    }
}
