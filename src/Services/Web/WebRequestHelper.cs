using System.Net;
using System.Text;

namespace VelModule.Network;

/// <summary>
/// Sends web requests. The timeout limits the time without any data, not the whole request, and doesn't run while the game is paused.
/// Errors are returned, not thrown, unless a method says otherwise.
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

    /// <summary>Downloads binary data, such as a picture.</summary>
    public static Task<(WebRequestError Error, byte[]? Bytes)> GetBytes(string url, float timeout) => Send(new(HttpMethod.Get, url), timeout);

    /// <summary>Opens a download as a stream. Throws an exception on errors. The caller handles timeouts.</summary>
    /// <returns>Null if the file doesn't exist. The length is 0 if unknown.</returns>
    public static async Task<(Stream Source, long Length)?> Open(string url, CancellationToken stop)
    {
        var answer = await Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, stop);
        if (answer.IsSuccessStatusCode) return (await answer.Content.ReadAsStreamAsync(stop), answer.Content.Headers.ContentLength ?? 0);
        using (answer)
            return answer.StatusCode == HttpStatusCode.NotFound ? null : throw new HttpRequestException($"{(int)answer.StatusCode} {answer.ReasonPhrase}");
    }

    /// <summary>Uploads a file. Throws an exception on errors.</summary>
    /// <param name="contentType">Media type of the file. Empty for none.</param>
    public static async Task Send(HttpMethod method, string url, string file, string contentType)
    {
        await using var source = File.OpenRead(file);
        using var request = new HttpRequestMessage(method, url) { Content = new StreamContent(source) };
        if (contentType.Length > 0) request.Content.Headers.ContentType = new(contentType);
        using var answer = await Client.SendAsync(request);
        answer.EnsureSuccessStatusCode();
    }

    /// <summary>Requests only the headers, to check whether a page exists.</summary>
    public static async Task<(WebRequestError Error, IReadOnlyDictionary<string, string>? Headers)> Head(string url, float timeout)
    {
        var transfer = new Transfer();
        var (error, _) = await Send(new(HttpMethod.Head, url), timeout, transfer);
        return (error, error.IsNetworkError ? null : transfer.Headers);
    }

    /// <param name="timeout">In seconds.</param>
    /// <param name="headers">Headers to send instead of the default one, which marks the data as plain text.</param>
    public static Task<(WebRequestError Error, string? Text)> Post(
        string url, string data, float timeout, IReadOnlyDictionary<string, string>? headers = null) =>
        Read(Send(PostRequest(url, Encoding.UTF8.GetBytes(data), headers ?? TextHeaders), timeout));

    /// <summary>Like Post, but compresses the data with gzip. The server expects that, so no header marks it.</summary>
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
        Send(request, timeout, transfer ?? new(), Running.Begin(), progress: null);

    private static async Task<(WebRequestError Error, byte[]? Bytes)> Send(
        HttpRequestMessage request, float timeout, Transfer transfer, int id, ProgressCallback? progress)
    {
        var (clock, waits, requests) = (GameLoop.Current.Clock, GameLoop.Current.Waits, Running);
        using var cancellation = new CancellationTokenSource();
        var running = transfer.Run(Client, request, cancellation.Token);
        var (received, lastProgress) = (0L, clock.RealNow);
        while (!running.IsCompleted && requests.Has(id) && clock.RealNow - lastProgress <= timeout)
        {
            await waits.NextFrame();
            if (transfer.Received == received) continue;
            (received, lastProgress) = (transfer.Received, clock.RealNow);
            progress?.Invoke(transfer.Progress);
        }
        var isCanceled = !requests.End(id);
        if (running.IsCompleted && !isCanceled) return await running;
        await cancellation.CancelAsync();
        return (new(true, false, isCanceled ? Canceled : "timeout"), null);
    }
}
