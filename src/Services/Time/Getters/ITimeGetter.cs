namespace VelModule.TimeUtility;

/// <summary>Source of the current time.</summary>
public interface ITimeGetter
{
    /// <summary>Address of the source. Empty if it isn't a web server.</summary>
    string Url { get; }

    /// <returns>Whether the request succeeded, the UTC time, and the seconds by which the clock is shifted for testers.</returns>
    Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime();
}
