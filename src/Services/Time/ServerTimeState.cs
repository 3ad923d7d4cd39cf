namespace VelModule.TimeUtility;

public enum ServerTimeState
{
    /// <summary>The server can't be reached. The device's clock is used.</summary>
    Invalid,

    Valid,

    /// <summary>The first request is running.</summary>
    Receiving,

    /// <summary>Another request is running. The last answer is still valid.</summary>
    Updating,
}
