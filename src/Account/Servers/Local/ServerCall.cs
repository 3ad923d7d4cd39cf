using System.Text.Json;
using VelModule.SimpleJsonBase;

namespace Coppermere.Account;

/// <summary>A request to a server inside the game.</summary>
/// <param name="Folder">The server's data. Locked until the request is answered.</param>
/// <param name="UserId">Account of the session. Empty for operations that need none.</param>
/// <param name="Body">Decompressed text.</param>
/// <param name="Request">The original request, for its headers.</param>
public sealed record ServerCall(ServerFolder Folder, string UserId, string Body, HttpRequestMessage Request)
{
    /// <exception cref="JsonException">The body is invalid.</exception>
    public T Read<T>() where T : class => SimpleJsonConverter.Deserialize<T>(Body) ?? throw new JsonException("The request is empty.");

    public string Header(string name) => HeaderOf(Request, name);

    internal static string HeaderOf(HttpRequestMessage request, string name) =>
        request.Headers.TryGetValues(name, out var values) ? values.First() : "";
}
