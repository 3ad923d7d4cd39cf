using System.Net;
using VovUzorudid.Core;

namespace VelModule.Network;

/// <summary>Handles requests inside the program instead of a real server. Called on the game's thread.</summary>
public delegate Task<HttpResponseMessage> LocalServer(HttpRequestMessage request, CancellationToken stop);

/// <summary>
/// Routes requests to built-in servers if the configuration names one for the host, and to the network otherwise. Three of them
/// simulate errors for tests: "off", "slow" and "broken".
/// </summary>
public sealed class LocalServers() : DelegatingHandler(new SocketsHttpHandler())
{
    private static readonly Dictionary<string, LocalServer> Servers = new()
    {
        ["off"] = (_, _) => throw new HttpRequestException("The server is off."),
        ["slow"] = async (_, stop) =>
        {
            await Task.Delay(Timeout.Infinite, stop);
            return new();
        },
        ["broken"] = (_, _) => Task.FromResult(new HttpResponseMessage(HttpStatusCode.InternalServerError) { Content = new StringContent("<html>") }),
    };

    /// <summary>Adds a built-in server under the name that the configuration uses.</summary>
    public static void Add(string name, LocalServer server) => Servers[name] = server;

    /// <summary>Whether a built-in server handles requests to this address.</summary>
    public static bool Handles(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && Find(address) is not null;

    public static Task<HttpResponseMessage> Text(string text) => Task.FromResult(new HttpResponseMessage { Content = new StringContent(text) });

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Find(request.RequestUri) is { } server
            ? server(request, cancellationToken)
            : Task.Run(() => base.SendAsync(request, cancellationToken), cancellationToken); // on another thread, because the first request blocks for a while

    private static LocalServer? Find(Uri? address) =>
        ConfigurationTable.Current.Hosts.TryGetValue(address?.Host ?? "", out var name) ? Servers.GetValueOrDefault(name) : null;
}
