using System.Net;
using System.Text;
using System.Text.Json;
using VelModule.Network;
using VelModule.SimpleJsonBase;

namespace Coppermere.Account;

/// <summary>Stands in for one of our servers inside the game. Stores its data in a folder.</summary>
/// <param name="operations">Operations by the last part of their address. Each operation runs while the folder is locked, and returns the response.</param>
public sealed class FolderServer(ServerFolder folder, IReadOnlyDictionary<string, Func<ServerCall, object>> operations)
{
    /// <summary>Operations that need no login session.</summary>
    public IReadOnlyCollection<string> Open { get; init; } = [];

    /// <summary>Handles a request in the background, because the drive may be slow. Can be registered as a <see cref="LocalServer"/>.</summary>
    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var body = await request.Content!.ReadAsByteArrayAsync(stop);
        return await Task.Run(() => folder.RunExclusively(() => Answer(request, body)), stop);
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
            Debugger.Error($"Cannot handle the request {name}, because the request or a record is invalid: {error.Message}");
            return new(HttpStatusCode.InternalServerError);
        }
    }
}
