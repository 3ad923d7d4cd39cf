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
        var question = string.Join('&', parameter.Select(entry => $"{entry.Key}={entry.Value}"));
        var (error, text) = await WebRequestHelper.Get(question.Length == 0 ? url : url + HttpUtility.UrlEncode(Encryptor.Encrypt(question)), Patience);
        if (!error.IsOk || string.IsNullOrEmpty(text))
        {
            Debugger.Error($"{url} has no answer: {error.Text}");
            return "";
        }

        try
        {
            return Encryptor.Decrypt(text);
        }
        catch (Exception damage) when (damage is FormatException or CryptographicException)
        {
            Debugger.Error($"The answer of {url} can't be read: {damage.Message}");
            return "";
        }
    }
}
