namespace Coppermere.OldToolkit.Tests.Common;

/// <summary>Clock that the test sets.</summary>
/// <param name="hoursEast">Time zone of the player, in hours east of Greenwich.</param>
internal sealed class FixedTime(int hoursEast = 0) : TimeProvider
{
    /// <summary>Current time in the player's time zone.</summary>
    public DateTime Now { get; set; }

    public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("Somewhere", TimeSpan.FromHours(hoursEast), null, null);

    public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(Now.AddHours(-hoursEast), DateTimeKind.Utc));
}
