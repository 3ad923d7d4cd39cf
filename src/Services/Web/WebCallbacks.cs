namespace VelModule.Network;

/// <param name="progress">From 0 to 1.</param>
public delegate void ProgressCallback(float progress);

public delegate void GetCallback(WebRequestError error, string? resp);
