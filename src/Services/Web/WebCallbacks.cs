namespace VelModule.Network;

/// <param name="progress">From 0 to 1.</param>
public delegate void ProgressCallback(float progress);

public delegate void HeadCallback(WebRequestError error, IReadOnlyDictionary<string, string>? resp);

public delegate void GetCallback(WebRequestError error, string? resp);

public delegate void PostStringCallback(WebRequestError error, string? resp);

public delegate void PostBinaryCallback(WebRequestError error, byte[]? resp);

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
