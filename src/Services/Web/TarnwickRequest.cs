using System.Security.Cryptography;
using System.Web;
using VelModule.Network;

namespace Tarnwick;

/// <summary>Sends encrypted requests to the servers of the game's makers.</summary>
public static class TarnwickRequest
{
    private const float Timeout = 15; // seconds

    /// <param name="url">Address to which the query is appended.</param>
    /// <param name="parameter">Query values.</param>
    /// <returns>The decrypted answer. Empty after an error.</returns>
    public static async Task<string> GetAsync(string url, IReadOnlyDictionary<string, string> parameter)
    {
        try
        {
            var query = string.Join('&', parameter.Select(entry => $"{entry.Key}={entry.Value}"));
            if (query.Length > 0) query = HttpUtility.UrlEncode(Encryptor.Encrypt(query));
            var (error, text) = await WebRequestHelper.Get(url + query, Timeout);
            if (error.IsOk) return Encryptor.Decrypt(text ?? "");
            Debugger.Error($"No answer from {url}: {error.Text}");
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            Debugger.Error($"Cannot decrypt the answer from {url}: {error.Message}");
        }
        return "";
    }
}
