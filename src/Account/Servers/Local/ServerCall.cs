using System.Text.Json;
using VelModule.SimpleJsonBase;

namespace Coppermere.Account;

/// <summary>What a server inside the game is asked.</summary>
/// <param name="Folder">The server is in it for as long as it answers.</param>
/// <param name="UserId">Whose session it is. Empty for what needs none.</param>
/// <param name="Body">Unpacked.</param>
/// <param name="Request">Some operations look at what stands beside its body.</param>
public sealed record ServerCall(ServerFolder Folder, string UserId, string Body, HttpRequestMessage Request)
{
    /// <exception cref="JsonException">It makes no sense.</exception>
    public T Read<T>() where T : class => SimpleJsonConverter.Deserialize<T>(Body) ?? throw new JsonException("Nothing is asked.");

    public string Header(string name) => HeaderOf(Request, name);

    internal static string HeaderOf(HttpRequestMessage request, string name) =>
        request.Headers.TryGetValues(name, out var values) ? values.First() : "";
}
