using System.Diagnostics;

namespace Coppermere.Player;

/// <summary>The device's time at the start of the game, and what has passed since. Setting the device's clock doesn't move it.</summary>
public sealed class DeviceClock
{
    private readonly DateTime _start = DateTime.UtcNow;
    private readonly long _startStamp = Stopwatch.GetTimestamp();

    /// <summary>In seconds. Testers travel in time with it.</summary>
    public long TimeDiff { get; set; }

    public DateTime NowUtc => _start + Stopwatch.GetElapsedTime(_startStamp) + TimeSpan.FromSeconds(TimeDiff);
}
