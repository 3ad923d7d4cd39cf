using System.Text.Json;
using VelModule.Network;
using VelModule.SimpleJsonBase;
using VovUzorudid.Helios;

namespace Coppermere.Account;

/// <summary>
/// Asks one of the makers' servers. Whatever goes wrong, the answer is null and the log tells why. A server that no longer
/// knows the session ends it for the whole account.
/// </summary>
/// <param name="name">Names the service in the log.</param>
/// <param name="timeOutSec">Seconds without news after which a request is given up.</param>
public sealed class BackendClient(string name, float timeOutSec)
{
    /// <summary>The result of what has gone well.</summary>
    public const string Success = "success";

    /// <summary>That of what has not, unless the server has a word for it.</summary>
    public const string Failure = "failure";

    /// <summary>That of a login or a sign-in that belongs to no account. With a sign-in comes a reason if the player has wanted that.</summary>
    public const string NotFound = "not found";

    /// <summary>Stands in every answer to a session that has ended.</summary>
    public const string SessionExpired = "Invalid authentication credentials";

    private readonly Dictionary<string, string> _headers = new() { ["Content-Type"] = "application/json" };

    /// <summary>In a session it is told forms, packed, instead of JSON.</summary>
    public bool IsToldForms
    {
        get;
        init
        {
            field = value;
            if (!value) return;
            _headers["Content-Type"] = "application/x-www-form-urlencoded";
            _headers["Content-Encoding"] = "gzip";
        }
    }

    /// <summary>Goes with all later requests.</summary>
    public void SetHeader(string header, string value)
    {
        Debugger.Assert(header.Length > 0, "Backend.SetHeader name instance is null or empty");
        Debugger.Assert(value.Length > 0, "Backend.SetHeader value instance is null or empty");
        _headers[header] = value;
    }

    /// <summary>Asks in a session.</summary>
    /// <param name="apiKey">The key of the session.</param>
    /// <param name="apiUrl">The address of the operation.</param>
    /// <param name="param">The record that it is told, if there is one.</param>
    public Task<T?> CallIn<T>(string apiKey, string apiUrl, object? param = null) where T : class
    {
        SetHeader("apiKey", apiKey);
        return CallRestApi<T>(apiUrl, param is null ? "" : IsToldForms ? UriForm.ToUriString(param) : SimpleJsonConverter.Serialize(param));
    }

    /// <param name="apiUrl">The address of the operation.</param>
    /// <param name="body">JSON or a form; may be empty.</param>
    public async Task<T?> CallRestApi<T>(string apiUrl, string body) where T : class
    {
        Debugger.Verbose($"{name} :: Backend :: apiUrl : {apiUrl}");
        var (error, text) = IsToldForms
            ? await WebRequestHelper.PostForGzip(apiUrl, body, timeOutSec, _headers)
            : await WebRequestHelper.Post(apiUrl, body, timeOutSec, _headers);
        if (text?.Contains(SessionExpired, StringComparison.Ordinal) == true) HeliosHelper.SetSessionExpire();
        else if (!error.IsOk) Debugger.Verbose($"{name} :: Backend :: error.text : {error.Text}");
        else if (string.IsNullOrWhiteSpace(text)) Debugger.Verbose($"{name} :: Backend :: resultStr is null or white space");
        else return Read<T>(apiUrl, text);
        return null;
    }

    private static T? Read<T>(string apiUrl, string text) where T : class
    {
        try
        {
            return SimpleJsonConverter.Deserialize<T>(text);
        }
        catch (JsonException error)
        {
            Debugger.Assert(false, $"{apiUrl} ::fail deserialize : {error.Message}");
            return null;
        }
    }
}
