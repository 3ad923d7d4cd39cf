using System.Security.Cryptography;
using System.Text;
using VovUzorudid.Diagnostics;

namespace Coppermere.Storage;

/// <summary>
/// Strings that are stored encrypted, for this user of this computer only. They are part
/// of the preferences, and are deleted with them. The key is stored elsewhere.
/// </summary>
public static class Secrets
{
    private const string Prefix = "SECRET_";
    private const int TagSize = 16;

    private static readonly int NonceSize = AesGcm.NonceByteSizes.MaxSize;

    /// <summary>The key can be read now. Otherwise, secrets can be neither read nor written, and existing ones shouldn't be deleted.</summary>
    public static bool IsKeyAvailable => UserKey.Current.Bytes is not null;

    public static bool Has(string name) => Preferences.Current.HasKey(Prefix + name) || Preferences.Current.HasKey(name);

    /// <summary>Returns null if the secret is missing, or was encrypted with another key.</summary>
    public static string? Get(string name)
    {
        if (Preferences.Current.GetString(name) is { Length: > 0 } unencrypted) Set(name, unencrypted); // an older version stored the secret unencrypted
        if (UserKey.Current.Bytes is not { } key || Preferences.Current.GetString(Prefix + name) is not { Length: > 0 } secret) return null;
        try
        {
            return Decrypt(key, name, Convert.FromBase64String(secret));
        }
        catch (Exception error) when (error is CryptographicException or FormatException)
        {
            Debugger.Error($"The secret {name} can't be read and counts as missing: {error.Message}");
            return null;
        }
    }

    public static void Set(string name, string text)
    {
        if (UserKey.Current.Bytes is not { } key) return;
        Preferences.Current.SetString(Prefix + name, Convert.ToBase64String(Encrypt(key, name, text)));
        Preferences.Current.DeleteKey(name);
        Preferences.Current.Save();
    }

    public static void Delete(string name)
    {
        Preferences.Current.DeleteKey(Prefix + name);
        Preferences.Current.DeleteKey(name);
        Preferences.Current.Save();
    }

    // Layout: nonce, tag, ciphertext. The name is authenticated too, so a secret can't be read under another name.
    private static byte[] Encrypt(byte[] key, string name, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        var secret = new byte[NonceSize + TagSize + bytes.Length];
        RandomNumberGenerator.Fill(secret.AsSpan(0, NonceSize));
        using var aes = new AesGcm(key, TagSize);
        aes.Encrypt(
            secret.AsSpan(0, NonceSize), bytes, secret.AsSpan(NonceSize + TagSize), secret.AsSpan(NonceSize, TagSize), Encoding.UTF8.GetBytes(name));
        return secret;
    }

    private static string Decrypt(byte[] key, string name, byte[] secret)
    {
        if (secret.Length < NonceSize + TagSize) throw new FormatException("It is too short.");
        var bytes = new byte[secret.Length - NonceSize - TagSize];
        using var aes = new AesGcm(key, TagSize);
        aes.Decrypt(
            secret.AsSpan(0, NonceSize), secret.AsSpan(NonceSize + TagSize), secret.AsSpan(NonceSize, TagSize), bytes, Encoding.UTF8.GetBytes(name));
        return Encoding.UTF8.GetString(bytes);
    }
}
