namespace VelModule.TimeUtility;

public enum ServerTimeState
{
    /// <summary>The server is away, and the device has to tell the time.</summary>
    Invalid,

    Valid,

    /// <summary>It is being asked.</summary>
    Receiving,

    /// <summary>It is being asked again; what it said before still holds.</summary>
    Updating,
}
