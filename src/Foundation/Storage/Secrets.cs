using System.Security.Cryptography;
using System.Text;
using VovUzorudid.Diagnostics;

namespace Coppermere.Storage;

/// <summary>
/// Texts that outlive the process and that nobody can read but this user of this computer. They stand encrypted among the
/// preferences, and end with them; the key lies elsewhere.
/// </summary>
public static class Secrets
{
    private const string Prefix = "SECRET_";
    private const int TagSize = 16;

    private static readonly int NonceSize = AesGcm.NonceByteSizes.MaxSize;

    /// <summary>Otherwise none can be read or kept now, and those that are there had better stay.</summary>
    public static bool AreOpen => UserKey.Current.Bytes is not null;

    public static bool Has(string name) => Preferences.Current.HasKey(Prefix + name) || Preferences.Current.HasKey(name);

    /// <summary>Null if there is none. One that was written with another key is lost, and counts as none.</summary>
    public static string? Get(string name)
    {
        if (Preferences.Current.GetString(name) is { Length: > 0 } open) Set(name, open); // of a version that kept no secrets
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

    // A new number, a seal, and the text. Under another name the seal is broken.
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
