using System.Net;
using System.Text;

namespace VelModule.Network;

/// <summary>
/// Asks servers. A request has no limit of its own, only one for the seconds in which nothing arrives; time in which the game
/// stands still doesn't count. What goes wrong is told in the answer.
/// </summary>
public static partial class WebRequestHelper
{
    private const string ContentType = "Content-Type";
    internal const string Canceled = "canceled";

    internal static readonly Dictionary<string, string> TextHeaders = new() { [ContentType] = "text/plain" };
    internal static readonly Dictionary<string, string> BinaryHeaders = new() { [ContentType] = "application/octet-stream" };
    private static readonly HttpClient Client = new(new LocalServers()) { Timeout = Timeout.InfiniteTimeSpan };

    /// <param name="timeout">In seconds.</param>
    public static Task<(WebRequestError Error, string? Text)> Get(string url, float timeout) =>
        Read(Send(new(HttpMethod.Get, url), timeout));

    /// <summary>Gets a picture and the like.</summary>
    public static Task<(WebRequestError Error, byte[]? Bytes)> GetBytes(string url, float timeout) => Send(new(HttpMethod.Get, url), timeout);

    /// <summary>A page as it arrives. Whoever reads it says how long he waits, and hears what goes wrong.</summary>
    /// <returns>Null if there is no such page. Its length is 0 if nobody tells.</returns>
    public static async Task<(Stream Source, long Length)?> Open(string url, CancellationToken stop)
    {
        var answer = await Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, stop);
        if (answer.IsSuccessStatusCode) return (await answer.Content.ReadAsStreamAsync(stop), answer.Content.Headers.ContentLength ?? 0);
        using (answer)
            return answer.StatusCode == HttpStatusCode.NotFound ? null : throw new HttpRequestException($"{(int)answer.StatusCode} {answer.ReasonPhrase}");
    }

    /// <summary>Puts a file there. Whoever calls hears what goes wrong.</summary>
    /// <param name="contentType">What it holds; empty for who doesn't say.</param>
    public static async Task Send(HttpMethod method, string url, string file, string contentType)
    {
        await using var source = File.OpenRead(file);
        using var request = new HttpRequestMessage(method, url) { Content = new StreamContent(source) };
        if (contentType.Length > 0) request.Content.Headers.ContentType = new(contentType);
        using var answer = await Client.SendAsync(request);
        answer.EnsureSuccessStatusCode();
    }

    /// <summary>Asks whether a page is there, and not for what it says.</summary>
    public static async Task<(WebRequestError Error, IReadOnlyDictionary<string, string>? Headers)> Head(string url, float timeout)
    {
        var transfer = new Transfer();
        var (error, _) = await Send(new(HttpMethod.Head, url), timeout, transfer);
        return (error, error.IsNetworkError ? null : transfer.Headers);
    }

    /// <param name="data">What it is told.</param>
    /// <param name="timeout">In seconds.</param>
    /// <param name="headers">These and no others; if null, the one that says that this is plain text.</param>
    public static Task<(WebRequestError Error, string? Text)> Post(
        string url, string data, float timeout, IReadOnlyDictionary<string, string>? headers = null) =>
        Read(Send(PostRequest(url, Encoding.UTF8.GetBytes(data), headers ?? TextHeaders), timeout));

    /// <summary>The same, packed. The server knows without being told.</summary>
    public static Task<(WebRequestError Error, string? Text)> PostForGzip(
        string url, string data, float timeout, IReadOnlyDictionary<string, string>? headers = null) =>
        Read(Send(PostRequest(url, GZipCompressor.Compress(data), headers ?? TextHeaders), timeout));

    public static Task<(WebRequestError Error, byte[]? Bytes)> Post(string url, byte[] data, float timeout) =>
        Send(PostRequest(url, data, BinaryHeaders), timeout);

    /// <inheritdoc cref="Post(string, string, float, IReadOnlyDictionary{string, string}?)"/>
    public static Task<(WebRequestError Error, string? Text)> Post(
        string url, byte[] rawData, float timeout, IReadOnlyDictionary<string, string>? headers) =>
        Read(Send(PostRequest(url, rawData, headers ?? TextHeaders), timeout));

    internal static HttpRequestMessage PostRequest(string url, byte[] data, IReadOnlyDictionary<string, string> headers)
    {
        var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new ByteArrayContent(data) };
        foreach (var (name, value) in headers)
        {
            if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    internal static async Task<(WebRequestError Error, string? Text)> Read(Task<(WebRequestError Error, byte[]? Bytes)> sending)
    {
        var (error, bytes) = await sending;
        return (error, TextOf(bytes));
    }

    internal static Task<(WebRequestError Error, byte[]? Bytes)> Send(HttpRequestMessage request, float timeout, Transfer? transfer = null) =>
        Send(request, timeout, transfer ?? new(), Here.Begin(), progress: null);

    private static async Task<(WebRequestError Error, byte[]? Bytes)> Send(
        HttpRequestMessage request, float timeout, Transfer transfer, int id, ProgressCallback? progress)
    {
        var (clock, waits, requests) = (GameLoop.Current.Clock, GameLoop.Current.Waits, Here);
        using var end = new CancellationTokenSource();
        var running = transfer.Run(Client, request, end.Token);
        var (received, lastNews) = (0L, clock.RealNow);
        while (!running.IsCompleted && requests.Has(id) && clock.RealNow - lastNews <= timeout)
        {
            await waits.NextFrame();
            if (transfer.Received == received) continue;
            (received, lastNews) = (transfer.Received, clock.RealNow);
            progress?.Invoke(transfer.Progress);
        }
        var isCanceled = !requests.End(id);
        if (running.IsCompleted && !isCanceled) return await running;
        await end.CancelAsync();
        return (new(true, false, isCanceled ? Canceled : "timeout"), null);
    }
}
