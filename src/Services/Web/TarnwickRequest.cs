using System.Security.Cryptography;
using System.Web;
using VelModule.Network;

namespace Tarnwick;

/// <summary>Asks one of our own servers so that nobody on the way can read the question or the answer.</summary>
public static class TarnwickRequest
{
    private const float Patience = 15; // seconds

    /// <param name="url">Ends where the question goes.</param>
    /// <param name="parameter">The question.</param>
    /// <returns>Empty if there is no answer.</returns>
    public static async Task<string> GetAsync(string url, IReadOnlyDictionary<string, string> parameter)
    {
        try
        {
            var question = string.Join('&', parameter.Select(entry => $"{entry.Key}={entry.Value}"));
            if (question.Length > 0) question = HttpUtility.UrlEncode(Encryptor.Encrypt(question));
            var (error, text) = await WebRequestHelper.Get(url + question, Patience);
            if (error.IsOk) return Encryptor.Decrypt(text ?? "");
            Debugger.Error($"{url} has no answer: {error.Text}");
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            Debugger.Error($"{url} and the game don't understand each other: {error.Message}");
        }
        return "";
    }
}
