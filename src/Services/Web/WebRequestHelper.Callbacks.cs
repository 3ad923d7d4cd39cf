using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace VelModule.Network;

/// <summary>Web requests that pass their result to a callback. They return the ID of the request, which can be used to cancel it.</summary>
public static partial class WebRequestHelper
{
    internal static RunningRequests Running => GameLoop.Current.GetSingleton<RunningRequests>();

    public static int Get(string url, float timeout, GetCallback? callback, ProgressCallback? progressCallback = null) =>
        Start(new(HttpMethod.Get, url), timeout, (error, bytes) => callback?.Invoke(error, TextOf(bytes)), progressCallback);

    /// <summary>Cancels a request. Its callback gets the error in the next frame.</summary>
    public static void StopRequest(int reqId) => Running.End(reqId);

    /// <summary>Measures the response time of a host.</summary>
    /// <param name="hostName">A host with an IPv4 address.</param>
    /// <param name="timeout">In seconds.</param>
    /// <returns>Milliseconds, or -1 without an answer.</returns>
    public static async Task<int> CheckPing(string hostName, float timeout)
    {
        try
        {
            if (await Dns.GetHostAddressesAsync(hostName, AddressFamily.InterNetwork) is not [var address, ..]) return -1;
            using var ping = new Ping();
            var answer = await ping.SendPingAsync(address, TimeSpan.FromSeconds(timeout));
            return answer.Status == IPStatus.Success ? (int)answer.RoundtripTime : -1;
        }
        catch (Exception error) when (error is SocketException or PingException)
        {
            Debugger.Info($"Cannot ping {hostName}: {error.Message}");
            return -1;
        }
    }

    internal static string? TextOf(byte[]? bytes) => bytes is null ? null : Encoding.UTF8.GetString(bytes);

    internal static int Start(
        HttpRequestMessage request, float timeout, Action<WebRequestError, byte[]?> answered, ProgressCallback? progress, Transfer? transfer = null)
    {
        var id = Running.Begin();
        Deliver().Forget();
        return id;

        async Task Deliver()
        {
            var (error, bytes) = await Send(request, timeout, transfer ?? new(), id, progress);
            answered(error, bytes);
        }
    }
}
