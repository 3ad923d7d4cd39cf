namespace Coppermere.OldToolkit.Tests.Common;

/// <summary>Clock that the test sets, in a time zone this many hours east of Greenwich.</summary>
internal sealed class FixedTime(int hoursEast = 0) : TimeProvider
{
    /// <summary>Local time of the player.</summary>
    public DateTime Now { get; set; }

    public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("Somewhere", TimeSpan.FromHours(hoursEast), null, null);

    public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(Now.AddHours(-hoursEast), DateTimeKind.Utc));
}
