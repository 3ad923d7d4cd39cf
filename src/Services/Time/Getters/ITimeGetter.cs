namespace VelModule.TimeUtility;

/// <summary>Somebody who knows what time it is.</summary>
public interface ITimeGetter
{
    /// <summary>Where he is asked; empty if that is no page.</summary>
    string Url { get; }

    /// <returns>Whether he has answered; the time, universal; and by how many seconds testers are to travel.</returns>
    Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime();
}
