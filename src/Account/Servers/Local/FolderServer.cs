using System.Net;
using System.Text;
using System.Text.Json;
using VelModule.Network;
using VelModule.SimpleJsonBase;

namespace Coppermere.Account;

/// <summary>Answers inside the game for one of the makers' servers, from what lies in a folder.</summary>
/// <param name="folder">All servers share it.</param>
/// <param name="operations">By the end of the address. Each gets a question while it is in the folder, and gives the answer's record.</param>
public sealed class FolderServer(ServerFolder folder, IReadOnlyDictionary<string, Func<ServerCall, object>> operations)
{
    /// <summary>The operations that can be asked without a session.</summary>
    public IReadOnlyCollection<string> Open { get; init; } = [];

    /// <summary>A <see cref="LocalServer"/>. The drive may be slow: the game doesn't wait for it.</summary>
    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var body = await request.Content!.ReadAsByteArrayAsync(stop);
        return await Task.Run(() => folder.Visit(() => Answer(request, body)), stop);
    }

    private HttpResponseMessage Answer(HttpRequestMessage request, byte[] body)
    {
        var name = request.RequestUri!.Segments[^1];
        if (!operations.TryGetValue(name, out var operation)) return new(HttpStatusCode.NotFound);

        var userId = Open.Contains(name) ? "" : AccountRecord.UserOf(ServerCall.HeaderOf(request, "apiKey"), folder);
        if (userId is null) return new(HttpStatusCode.Unauthorized) { Content = new StringContent(BackendClient.SessionExpired) };
        try
        {
            var isPacked = body.Length > 0 && request.Content!.Headers.ContentEncoding.Contains("gzip");
            var call = new ServerCall(folder, userId, isPacked ? GZipCompressor.Decompress(body) : Encoding.UTF8.GetString(body), request);
            return new() { Content = new StringContent(SimpleJsonConverter.Serialize(operation(call))) };
        }
        catch (JsonException error)
        {
            Debugger.Error($"{name} is asked what makes no sense, or has damaged records: {error.Message}");
            return new(HttpStatusCode.InternalServerError);
        }
    }
}
