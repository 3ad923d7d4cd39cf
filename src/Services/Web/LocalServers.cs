using System.Net;
using VovUzorudid.Core;

namespace VelModule.Network;

/// <summary>Answers what a server would, inside the program, and on the thread of the game.</summary>
public delegate Task<HttpResponseMessage> LocalServer(HttpRequestMessage request, CancellationToken stop);

/// <summary>
/// Leads each request to its server. The configuration may name a local one for a host; besides those that the game brings
/// there are "off", "slow" and "broken", for trying out what players see then.
/// </summary>
public sealed class LocalServers() : DelegatingHandler(new SocketsHttpHandler())
{
    private static readonly Dictionary<string, LocalServer> Servers = new()
    {
        ["off"] = (_, _) => throw new HttpRequestException("Nobody answers."),
        ["slow"] = async (_, stop) =>
        {
            await Task.Delay(Timeout.Infinite, stop);
            return new();
        },
        ["broken"] = (_, _) => Task.FromResult(new HttpResponseMessage(HttpStatusCode.InternalServerError) { Content = new StringContent("<html>") }),
    };

    /// <summary>The name is that in the configuration.</summary>
    public static void Add(string name, LocalServer server) => Servers[name] = server;

    /// <summary>Nobody else is asked.</summary>
    public static bool Answer(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && Find(address) is not null;

    public static Task<HttpResponseMessage> Text(string text) => Task.FromResult(new HttpResponseMessage { Content = new StringContent(text) });

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Find(request.RequestUri) is { } server
            ? server(request, cancellationToken)
            : Task.Run(() => base.SendAsync(request, cancellationToken), cancellationToken); // the first request takes its time to begin

    private static LocalServer? Find(Uri? address) =>
        ConfigurationTable.Current.Hosts.TryGetValue(address?.Host ?? "", out var name) ? Servers.GetValueOrDefault(name) : null;
}
