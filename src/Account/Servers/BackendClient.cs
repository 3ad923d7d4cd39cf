using System.Text.Json;
using VelModule.Network;
using VelModule.SimpleJsonBase;
using VovUzorudid.Helios;

namespace Coppermere.Account;

/// <summary>Client for one of our servers. Calls return null after any failure. If one server rejects the session, it ends for all servers.</summary>
/// <param name="name">Name of the service in the log.</param>
/// <param name="timeOutSec">Seconds without receiving any data after which a request fails.</param>
public sealed class BackendClient(string name, float timeOutSec)
{
    public const string Success = "success";

    /// <summary>Result of a failed call, unless the server has a more specific one.</summary>
    public const string Failure = "failure";

    /// <summary>Result if a login or sign-in has no account. The response also has a reason if the player has unlinked the sign-in.</summary>
    public const string NotFound = "not found";

    /// <summary>Text in every response to a request with an expired session.</summary>
    public const string SessionExpired = "Invalid authentication credentials";

    private readonly Dictionary<string, string> _headers = new() { ["Content-Type"] = "application/json" };

    /// <summary>Sends compressed form data instead of JSON in calls that have a session.</summary>
    public bool UsesFormData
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

    /// <summary>Adds a header to all later requests.</summary>
    public void SetHeader(string header, string value)
    {
        Debugger.Assert(header.Length > 0, "Backend.SetHeader name instance is null or empty");
        Debugger.Assert(value.Length > 0, "Backend.SetHeader value instance is null or empty");
        _headers[header] = value;
    }

    /// <summary>Sends a request that needs a login session.</summary>
    /// <param name="apiKey">Session key.</param>
    public Task<T?> CallWithSession<T>(string apiKey, string apiUrl, object? param = null) where T : class
    {
        SetHeader("apiKey", apiKey);
        return CallRestApi<T>(apiUrl, param is null ? "" : UsesFormData ? UriForm.ToUriString(param) : SimpleJsonConverter.Serialize(param));
    }

    /// <summary>Sends a POST request and reads the JSON of the response.</summary>
    /// <param name="body">JSON or form data; may be empty.</param>
    public async Task<T?> CallRestApi<T>(string apiUrl, string body) where T : class
    {
        Debugger.Verbose($"{name} :: Backend :: apiUrl : {apiUrl}");
        var (error, text) = UsesFormData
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
