using Coppermere.Player;

namespace Utility;

/// <summary>A moment of the game's clock that something waits for.</summary>
public sealed class Timer(DateTime destTime)
{
    /// <summary>In local time.</summary>
    public DateTime DestTime { get; internal set; } = destTime;

    public bool IsDone => DateTimeWrapper.Now >= DestTime;

    /// <summary>What is left; negative once done.</summary>
    public TimeSpan Span => DestTime - DateTimeWrapper.Now;
}
