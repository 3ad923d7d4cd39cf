namespace VelModule.TimeUtility;

public enum ServerTimeState
{
    /// <summary>The server can't be reached. The device's clock is used.</summary>
    Invalid,

    Valid,

    /// <summary>A request is running. There is no valid answer, so the device's clock is used.</summary>
    Receiving,

    /// <summary>A request is running. The answer to an earlier one is still valid.</summary>
    Updating,
}
