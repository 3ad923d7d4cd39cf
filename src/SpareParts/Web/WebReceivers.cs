namespace VelModule.Network;

public delegate void HeadCallback(WebRequestError error, IReadOnlyDictionary<string, string>? resp);

public delegate void PostStringCallback(WebRequestError error, string? resp);

public delegate void PostBinaryCallback(WebRequestError error, byte[]? resp);

/// <param name="error">How it ended.</param>
/// <param name="bundle">All files by their paths without extension; null if it hasn't come whole.</param>
public delegate void ContentBundleCallback(WebRequestError error, IReadOnlyDictionary<string, byte[]>? bundle);

/// <summary>Follows a request on its way.</summary>
public interface IProgressReceiver
{
    void ProgressDownload(float progress);
}

/// <summary>Gets the answer, too.</summary>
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
