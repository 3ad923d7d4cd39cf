namespace Utility;

/// <summary>A moment of the game's clock that something waits for.</summary>
public sealed class Timer(DateTime destTimeUtc)
{
    public DateTime DestTimeUtc { get; internal set; } = destTimeUtc;

    public bool IsDone => DateTimeWrapper.NowUtc >= DestTimeUtc;

    /// <summary>What is left; negative once done.</summary>
    public TimeSpan Span => DestTimeUtc - DateTimeWrapper.NowUtc;
}
