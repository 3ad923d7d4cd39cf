using System.Text;
using VelModule.ContentBundleManager;

namespace VelModule.Network;

public static class WebRequestHelperExtension
{
    extension(WebRequestHelper)
    {
        public static int Head(string url, float timeout, HeadCallback? callback)
        {
            var transfer = new Transfer();
            return WebRequestHelper.Start(
                new(HttpMethod.Head, url), timeout, (error, _) => callback?.Invoke(error, error.IsNetworkError ? null : transfer.Headers), null, transfer);
        }

        public static int Get(string url, float timeout, IWebRequestReceiver receiver) =>
            WebRequestHelper.Get(url, timeout, receiver.ReceiveWebResponse, receiver.ProgressDownload);

        public static int Post(string url, string data, float timeout, PostStringCallback? callback, ProgressCallback? progressCallback = null) =>
            WebRequestHelper.Start(
                WebRequestHelper.PostRequest(url, Encoding.UTF8.GetBytes(data), WebRequestHelper.TextHeaders),
                timeout, (error, bytes) => callback?.Invoke(error, WebRequestHelper.TextOf(bytes)), progressCallback);

        public static int Post(string url, string data, float timeout, IWebRequestReceiver receiver) =>
            WebRequestHelper.Post(url, data, timeout, receiver.ReceiveWebResponse, receiver.ProgressDownload);

        public static int Post(string url, byte[] data, float timeout, PostBinaryCallback? callback, ProgressCallback? progressCallback = null) =>
            WebRequestHelper.Start(
                WebRequestHelper.PostRequest(url, data, WebRequestHelper.BinaryHeaders),
                timeout, (error, bytes) => callback?.Invoke(error, bytes), progressCallback);

        /// <summary>Downloads a bundle for the caller. Bundles with the game's own levels are stored by <see cref="ContentBundleHelper"/>.</summary>
        public static int DownloadContentBundle(string url, float timeout, ContentBundleCallback? callback, ProgressCallback? progressCallback = null) =>
            WebRequestHelper.Start(
                new(HttpMethod.Get, url),
                timeout, (error, bytes) => callback?.Invoke(error, error.IsOk ? BundleFile.Read(url, bytes!) : null), progressCallback);

        public static int DownloadContentBundle(string url, float timeout, IContentBundleDownloadReceiver receiver) =>
            WebRequestHelper.DownloadContentBundle(url, timeout, receiver.ReceiveDownload, receiver.ProgressDownload);

        /// <param name="hash">Hash of the requested version. After the download, this version stays in memory until the game ends.</param>
        /// <param name="timeout">In seconds.</param>
        public static int DownloadContentBundle(
            string url, UInt128 hash, float timeout, ContentBundleCallback? callback, ProgressCallback? progressCallback = null)
        {
            var (key, cache) = ((url, hash), GameLoop.Current.GetSingleton<Dictionary<(string, UInt128), IReadOnlyDictionary<string, byte[]>>>());
            if (!cache.TryGetValue(key, out var cached)) return WebRequestHelper.DownloadContentBundle(url, timeout, AddToCache, progressCallback);
            var id = WebRequestHelper.Running.Begin();
            ReturnCached().Forget();
            return id;

            void AddToCache(WebRequestError error, IReadOnlyDictionary<string, byte[]>? bundle)
            {
                if (bundle is not null) cache[key] = bundle;
                callback?.Invoke(error, bundle);
            }

            async Task ReturnCached()
            {
                await GameLoop.Current.Waits.NextFrame();
                var isCanceled = !WebRequestHelper.Running.End(id);
                callback?.Invoke(isCanceled ? new(true, false, WebRequestHelper.Canceled) : default, isCanceled ? null : cached);
            }
        }

        public static int DownloadContentBundle(string url, UInt128 hash, float timeout, IContentBundleDownloadReceiver receiver) =>
            WebRequestHelper.DownloadContentBundle(url, hash, timeout, receiver.ReceiveDownload, receiver.ProgressDownload);

        /// <inheritdoc cref="WebRequestHelper.StopRequest"/>
        public static void CancelAllRequest() => WebRequestHelper.Running.EndAll();
    }
}
