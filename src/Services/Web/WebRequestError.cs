namespace VelModule.Network;

/// <summary>Result of a request.</summary>
/// <param name="IsNetworkError">There was no response, or a timeout.</param>
/// <param name="IsHttpError">The server returned an error code. The content of the response is still available.</param>
/// <param name="Text">Error message. Null after a success.</param>
public readonly record struct WebRequestError(bool IsNetworkError, bool IsHttpError, string? Text)
{
    public bool IsOk => Text is null;
}
