using System.Text;
using VelModule.Network;

namespace Tarnwick;

/// <summary>Asks a server in passing. Who asks with a callback hears nothing when nobody answers; who waits gets an error.</summary>
public sealed class Request
{
    private const float Patience = 15; // seconds

    private Dictionary<string, string> _tempHeaders = [];

    private static Request Here => GameLoop.Current.The<Request>();

    /// <summary>Goes with the next request, and no other.</summary>
    public static void SetHeader(string name, string value) => Here._tempHeaders.Add(name, value);

    public static void GET(string url, Action<string>? callback = null) => Hear(Send(HttpMethod.Get, url, null), callback).Forget();

    public static void PUT(string url, byte[] data, Action<string>? callback = null) => PUT(url, "PUT", data, callback);

    /// <param name="url">Of the server.</param>
    /// <param name="method">What it is to do with the data.</param>
    /// <param name="data">Any bytes.</param>
    /// <param name="callback">Gets its answer, which may be that it can't.</param>
    public static void PUT(string url, string method, byte[] data, Action<string>? callback = null) =>
        Hear(Send(new(method), url, new ByteArrayContent(data)), callback).Forget();

    public static void POST(string url, IReadOnlyDictionary<string, string> form, Action<string>? callback = null) =>
        Hear(Send(HttpMethod.Post, url, new FormUrlEncodedContent(form)), callback).Forget();

    /// <summary>Throws a <see cref="HttpRequestException"/> if the server can't be reached, or can't do it.</summary>
    public static Task<string> PostAsync(string url, IReadOnlyDictionary<string, string> form) =>
        Await(Send(HttpMethod.Post, url, new FormUrlEncodedContent(form)));

    /// <param name="url">Of the server.</param>
    /// <param name="postData">JSON.</param>
    /// <inheritdoc cref="PostAsync(string, IReadOnlyDictionary{string, string})"/>
    public static Task<string> PostAsync(string url, string postData) =>
        Await(Send(HttpMethod.Post, url, new StringContent(postData, Encoding.UTF8, "application/json")));

    private static Task<(WebRequestError Error, string? Text)> Send(HttpMethod method, string url, HttpContent? content)
    {
        var request = new HttpRequestMessage(method, url) { Content = content };
        foreach (var (name, value) in Here._tempHeaders) Add(name, value);
        Here._tempHeaders = [];
        Debugger.Verbose($"Request.{method} url : {url.Split('?')[0]}"); // what follows may be about the player
        return WebRequestHelper.Read(WebRequestHelper.Send(request, Patience));

        void Add(string name, string value)
        {
            if (request.Headers.TryAddWithoutValidation(name, value) || content is null) return;
            content.Headers.Remove(name); // it tells of the data, and who asks knows them better
            content.Headers.TryAddWithoutValidation(name, value);
        }
    }

    private static async Task Hear(Task<(WebRequestError Error, string? Text)> answer, Action<string>? callback)
    {
        var (error, text) = await answer;
        if (error.IsNetworkError) Debugger.Error($"A request has no answer: {error.Text}");
        else callback?.Invoke(text ?? "");
    }

    private static async Task<string> Await(Task<(WebRequestError Error, string? Text)> answer)
    {
        var (error, text) = await answer;
        return error.IsOk ? text ?? "" : throw new HttpRequestException(error.Text);
    }
}
