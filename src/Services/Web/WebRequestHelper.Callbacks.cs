using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;
using VelModule.ContentBundleManager;

namespace VelModule.Network;

/// <summary>The same for those who don't wait. Each of these requests has a number, by which it can be stopped.</summary>
public static partial class WebRequestHelper
{
    private static RunningRequests Here => GameLoop.Current.The<RunningRequests>();

    public static int Head(string url, float timeout, HeadCallback? callback)
    {
        var transfer = new Transfer();
        return Start(new(HttpMethod.Head, url), timeout, (error, _) => callback?.Invoke(error, error.IsNetworkError ? null : transfer.Headers), null, transfer);
    }

    public static int Get(string url, float timeout, GetCallback? callback, ProgressCallback? progressCallback = null) =>
        Start(new(HttpMethod.Get, url), timeout, (error, bytes) => callback?.Invoke(error, TextOf(bytes)), progressCallback);

    public static int Get(string url, float timeout, IWebRequestReceiver receiver) =>
        Get(url, timeout, receiver.ReceiveWebResponse, receiver.ProgressDownload);

    public static int Post(string url, string data, float timeout, PostStringCallback? callback, ProgressCallback? progressCallback = null) =>
        Start(PostRequest(url, Encoding.UTF8.GetBytes(data), TextHeaders), timeout, (error, bytes) => callback?.Invoke(error, TextOf(bytes)), progressCallback);

    public static int Post(string url, string data, float timeout, IWebRequestReceiver receiver) =>
        Post(url, data, timeout, receiver.ReceiveWebResponse, receiver.ProgressDownload);

    public static int Post(string url, byte[] data, float timeout, PostBinaryCallback? callback, ProgressCallback? progressCallback = null) =>
        Start(PostRequest(url, data, BinaryHeaders), timeout, (error, bytes) => callback?.Invoke(error, bytes), progressCallback);

    /// <summary>Content for him who asks. That of the game's own levels is kept by <see cref="ContentBundleHelper"/>.</summary>
    public static int DownloadContentBundle(string url, float timeout, ContentBundleCallback? callback, ProgressCallback? progressCallback = null) =>
        Start(new(HttpMethod.Get, url), timeout, (error, bytes) => callback?.Invoke(error, error.IsOk ? BundleFile.Read(url, bytes!) : null), progressCallback);

    public static int DownloadContentBundle(string url, float timeout, IContentBundleDownloadReceiver receiver) =>
        DownloadContentBundle(url, timeout, receiver.ReceiveDownload, receiver.ProgressDownload);

    /// <param name="url">Where it lies.</param>
    /// <param name="hash">Of the wanted version. Once that has come, it is at hand until the game ends.</param>
    /// <param name="timeout">In seconds.</param>
    /// <param name="callback">Gets what is in it.</param>
    /// <param name="progressCallback">Hears how much has come.</param>
    public static int DownloadContentBundle(string url, UInt128 hash, float timeout, ContentBundleCallback? callback, ProgressCallback? progressCallback = null)
    {
        var (key, kept) = ((url, hash), GameLoop.Current.The<Dictionary<(string, UInt128), IReadOnlyDictionary<string, byte[]>>>());
        if (!kept.TryGetValue(key, out var known)) return DownloadContentBundle(url, timeout, Keep, progressCallback);
        var id = Here.Begin();
        HandOver().Forget();
        return id;

        void Keep(WebRequestError error, IReadOnlyDictionary<string, byte[]>? bundle)
        {
            if (bundle is not null) kept[key] = bundle;
            callback?.Invoke(error, bundle);
        }

        async Task HandOver()
        {
            await GameLoop.Current.Waits.NextFrame();
            var isCanceled = !Here.End(id);
            callback?.Invoke(isCanceled ? new(true, false, Canceled) : default, isCanceled ? null : known);
        }
    }

    /// <inheritdoc cref="DownloadContentBundle(string, UInt128, float, ContentBundleCallback?, ProgressCallback?)"/>
    public static int DownloadContentBundle(string url, UInt128 hash, float timeout, IContentBundleDownloadReceiver receiver) =>
        DownloadContentBundle(url, hash, timeout, receiver.ReceiveDownload, receiver.ProgressDownload);

    /// <summary>Whoever waits for it hears with the next frame that it was canceled.</summary>
    public static void StopRequest(int reqId) => Here.End(reqId);

    /// <inheritdoc cref="StopRequest"/>
    public static void CancelAllRequest() => Here.EndAll();

    /// <summary>How long a computer takes to answer.</summary>
    /// <param name="hostName">It needs an address of the old kind.</param>
    /// <param name="timeout">In seconds.</param>
    /// <returns>In milliseconds; -1 without an answer.</returns>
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
            Debugger.Info($"{hostName} can't be asked: {error.Message}");
            return -1;
        }
    }

    private static string? TextOf(byte[]? bytes) => bytes is null ? null : Encoding.UTF8.GetString(bytes);

    private static int Start(
        HttpRequestMessage request, float timeout, Action<WebRequestError, byte[]?> answered, ProgressCallback? progress, Transfer? transfer = null)
    {
        var id = Here.Begin();
        Deliver().Forget();
        return id;

        async Task Deliver()
        {
            var (error, bytes) = await Send(request, timeout, transfer ?? new(), id, progress);
            answered(error, bytes);
        }
    }
}
