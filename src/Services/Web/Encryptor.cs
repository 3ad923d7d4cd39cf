using System.Security.Cryptography;
using System.Text;

namespace Tarnwick;

/// <summary>Encrypts the communication with the servers of the game's makers. Both sides share the key.</summary>
public static class Encryptor
{
    private const int BlockSize = 16;

    public static string Encrypt(string text)
    {
        var padding = BlockSize - text.Length % BlockSize; // the servers count the padding in characters, not in bytes
        var bytes = Encoding.UTF8.GetBytes(text + new string((char)padding, padding));
        Array.Resize(ref bytes, (bytes.Length + BlockSize - 1) / BlockSize * BlockSize);
        using var aes = MakeCipher();
        return Convert.ToBase64String(aes.EncryptCbc(bytes, aes.Key, PaddingMode.None));
    }

    /// <summary>Throws a <see cref="FormatException"/> or a <see cref="CryptographicException"/> if the text was encrypted with another key.</summary>
    public static string Decrypt(string cipher)
    {
        using var aes = MakeCipher();
        var text = Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipher), aes.Key, PaddingMode.None)).TrimEnd('\0');
        if (text.Length == 0 || text[^1] > Math.Min(BlockSize, text.Length)) throw new FormatException("The text was encrypted with another key.");
        return text[..^text[^1]];
    }

    private static Aes MakeCipher()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(PlatformContext.ConfigurationTable.RequestKey);
        return aes;
    }
}
