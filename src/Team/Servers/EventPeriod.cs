namespace VelModule.TeamRef.Servers;

/// <summary>Schedule of a recurring event. Each round has its own number.</summary>
/// <param name="Cycle">Time between the starts of two rounds.</param>
/// <param name="Length">Duration of a round.</param>
/// <param name="JoinLength">Time after the start in which players can join.</param>
internal sealed record EventPeriod(TimeSpan Cycle, TimeSpan Length, TimeSpan JoinLength)
{
    private static readonly DateTime FirstStart = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc); // a Monday, so that weekly rounds start on Mondays

    /// <summary>Returns the number of the latest round that has started.</summary>
    public int NumberAt(DateTime time) => (int)Math.Floor((time - FirstStart) / Cycle) + 1;

    /// <summary>Returns the start of a round as Unix time in milliseconds.</summary>
    public long StartOf(int number) => TeamDBController.DateTimeToFirebaseTimestamp(FirstStart + (number - 1) * Cycle);

    public long EndOf(int number) => StartOf(number) + (long)Length.TotalMilliseconds;

    public long JoinEndOf(int number) => StartOf(number) + (long)JoinLength.TotalMilliseconds;
}
