namespace Tarnwick;

public static class EncryptorExtension
{
    extension(Encryptor)
    {
        /// <summary>
        /// Combines the text with the repeated key by XOR. The result is unreadable at first sight, but not secure. Letters outside Latin-1
        /// can't be restored from it.
        /// </summary>
        public static string EncodeWithKey(string text, string key) =>
            Convert.ToBase64String([.. text.Select((letter, i) => (byte)(letter ^ key[i % key.Length]))]);
    }
}
