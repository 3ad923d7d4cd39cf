namespace Coppermere.OldToolkit.Tests.Common;

/// <summary>A clock that stands where the test sets it, in a country that many hours east of Greenwich.</summary>
internal sealed class FixedTime(int hoursEast = 0) : TimeProvider
{
    /// <summary>As the player's clock shows it.</summary>
    public DateTime Now { get; set; }

    public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.CreateCustomTimeZone("Somewhere", TimeSpan.FromHours(hoursEast), null, null);

    public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(Now.AddHours(-hoursEast), DateTimeKind.Utc));
}
