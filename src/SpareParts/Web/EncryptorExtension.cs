namespace Tarnwick;

public static class EncryptorExtension
{
    extension(Encryptor)
    {
        /// <summary>Each letter with one of the key, which begins again at its end. It hides a text from eyes, not from anybody who wants to read it.</summary>
        public static string EncodeWithKey(string text, string key) =>
            Convert.ToBase64String([.. text.Select((letter, i) => (byte)(letter ^ key[i % key.Length]))]);
    }
}
