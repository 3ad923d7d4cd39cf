namespace Tarnwick;

public static class EncryptorExtension
{
    extension(Encryptor)
    {
        /// <summary>
        /// Combines each character with one of the key, which is repeated. Makes a text unreadable at first sight, but not secure.
        /// </summary>
        public static string EncodeWithKey(string text, string key) =>
            Convert.ToBase64String([.. text.Select((letter, i) => (byte)(letter ^ key[i % key.Length]))]);
    }
}
