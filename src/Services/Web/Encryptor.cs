using System.Security.Cryptography;
using System.Text;

namespace Tarnwick;

/// <summary>What our own servers and the game say to each other. Both know the key.</summary>
public static class Encryptor
{
    private const int Block = 16;

    public static string Encrypt(string text)
    {
        var missing = Block - text.Length % Block; // counted in letters, as the servers count
        var bytes = Encoding.UTF8.GetBytes(text + new string((char)missing, missing));
        Array.Resize(ref bytes, (bytes.Length + Block - 1) / Block * Block);
        using var aes = MakeCipher();
        return Convert.ToBase64String(aes.EncryptCbc(bytes, aes.Key, PaddingMode.None));
    }

    /// <summary>Throws a <see cref="FormatException"/> or a <see cref="CryptographicException"/> for anything else.</summary>
    public static string Decrypt(string cipher)
    {
        using var aes = MakeCipher();
        var text = Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(cipher), aes.Key, PaddingMode.None)).TrimEnd('\0');
        if (text.Length == 0 || text[^1] > Math.Min(Block, text.Length)) throw new FormatException("This was written with another key.");
        return text[..^text[^1]];
    }

    private static Aes MakeCipher()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(PlatformContext.ConfigurationTable.RequestKey);
        return aes;
    }
}
