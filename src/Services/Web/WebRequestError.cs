namespace VelModule.Network;

/// <summary>How a request ended.</summary>
/// <param name="IsNetworkError">Nobody answered, or not in time.</param>
/// <param name="IsHttpError">The server answered that it couldn't. What it said is given back all the same.</param>
/// <param name="Text">Nothing if all went well.</param>
public readonly record struct WebRequestError(bool IsNetworkError, bool IsHttpError, string? Text)
{
    public bool IsOk => Text is null;
}
