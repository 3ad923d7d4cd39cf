namespace VelModule.TeamRef.Servers;

/// <summary>When an event begins and ends that comes again and again. Each time it has another number.</summary>
/// <param name="Cycle">From one start to the next.</param>
/// <param name="Length">From the start to the end.</param>
/// <param name="JoinLength">How long after the start one can still join.</param>
internal sealed record EventPeriod(TimeSpan Cycle, TimeSpan Length, TimeSpan JoinLength)
{
    private static readonly DateTime First = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc); // a Monday

    /// <summary>The number of the one that has begun last.</summary>
    public int NumberAt(DateTime time) => (int)Math.Floor((time - First) / Cycle) + 1;

    public long StartOf(int number) => TeamDBController.DateTimeToFirebaseTimestamp(First + (number - 1) * Cycle);

    public long EndOf(int number) => StartOf(number) + (long)Length.TotalMilliseconds;

    public long JoinEndOf(int number) => StartOf(number) + (long)JoinLength.TotalMilliseconds;
}
