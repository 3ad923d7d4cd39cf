using System.Text;
using VelModule.Network;

namespace Tarnwick;

/// <summary>Sends requests to web servers. Callbacks are not called if the server doesn't answer; the async methods throw.</summary>
public sealed class Request
{
    private const float TimeoutSeconds = 15;

    private Dictionary<string, string> _tempHeaders = [];

    private static Request Current => GameLoop.Current.GetSingleton<Request>();

    /// <summary>Adds a header to the next request only. Throws if that request already has one with this name.</summary>
    public static void SetHeader(string name, string value) => Current._tempHeaders.Add(name, value);

    public static void GET(string url, Action<string>? callback = null) => InvokeCallback(Send(HttpMethod.Get, url, null), callback).Forget();

    public static void PUT(string url, byte[] data, Action<string>? callback = null) => PUT(url, "PUT", data, callback);

    /// <param name="method">HTTP method.</param>
    /// <param name="callback">Receives the server's response, which may be an error.</param>
    public static void PUT(string url, string method, byte[] data, Action<string>? callback = null) =>
        InvokeCallback(Send(new(method), url, new ByteArrayContent(data)), callback).Forget();

    public static void POST(string url, IReadOnlyDictionary<string, string> form, Action<string>? callback = null) =>
        InvokeCallback(Send(HttpMethod.Post, url, new FormUrlEncodedContent(form)), callback).Forget();

    /// <summary>Throws a <see cref="HttpRequestException"/> if the server can't be reached or returns an error.</summary>
    public static Task<string> PostAsync(string url, IReadOnlyDictionary<string, string> form) =>
        Await(Send(HttpMethod.Post, url, new FormUrlEncodedContent(form)));

    /// <param name="postData">JSON.</param>
    /// <inheritdoc cref="PostAsync(string, IReadOnlyDictionary{string, string})"/>
    public static Task<string> PostAsync(string url, string postData) =>
        Await(Send(HttpMethod.Post, url, new StringContent(postData, Encoding.UTF8, "application/json")));

    private static Task<(WebRequestError Error, string? Text)> Send(HttpMethod method, string url, HttpContent? content)
    {
        var request = new HttpRequestMessage(method, url) { Content = content };
        foreach (var (name, value) in Current._tempHeaders) Add(name, value);
        Current._tempHeaders = [];
        Debugger.Verbose($"Request.{method} url : {url.Split('?')[0]}"); // without the query, which may contain data about the player
        return WebRequestHelper.Read(WebRequestHelper.Send(request, TimeoutSeconds));

        void Add(string name, string value)
        {
            if (request.Headers.TryAddWithoutValidation(name, value) || content is null) return;
            content.Headers.Remove(name); // this header belongs to the content, and the caller's value replaces the default
            content.Headers.TryAddWithoutValidation(name, value);
        }
    }

    private static async Task InvokeCallback(Task<(WebRequestError Error, string? Text)> answer, Action<string>? callback)
    {
        var (error, text) = await answer;
        if (error.IsNetworkError) Debugger.Error($"Request failed: {error.Text}");
        else callback?.Invoke(text ?? "");
    }

    private static async Task<string> Await(Task<(WebRequestError Error, string? Text)> answer)
    {
        var (error, text) = await answer;
        return error.IsOk ? text ?? "" : throw new HttpRequestException(error.Text);
    }
}
