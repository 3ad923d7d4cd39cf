namespace VelModule.Network;

public delegate void HeadCallback(WebRequestError error, IReadOnlyDictionary<string, string>? resp);

public delegate void PostStringCallback(WebRequestError error, string? resp);

public delegate void PostBinaryCallback(WebRequestError error, byte[]? resp);

/// <param name="bundle">All files by their paths without extension; null if the download isn't complete.</param>
public delegate void ContentBundleCallback(WebRequestError error, IReadOnlyDictionary<string, byte[]>? bundle);

public interface IProgressReceiver
{
    void ProgressDownload(float progress);
}

/// <summary>Receives the progress of a request and the response.</summary>
public interface IWebRequestReceiver : IProgressReceiver
{
    void ReceiveWebResponse(WebRequestError error, string? res);
}

/// <inheritdoc cref="IWebRequestReceiver"/>
public interface IContentBundleDownloadReceiver : IProgressReceiver
{
    /// <inheritdoc cref="ContentBundleCallback"/>
    void ReceiveDownload(WebRequestError error, IReadOnlyDictionary<string, byte[]>? bundle);
}
