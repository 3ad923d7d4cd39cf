namespace Tarnwick.Promotion;

/// <summary>A popup that an advert may follow.</summary>
/// <param name="Name">Of its class.</param>
/// <param name="FromLevel">Who hasn't won so many yet is left alone.</param>
/// <param name="Interval">Seconds that must have passed since the last advert, of whichever kind.</param>
public sealed record InterstitialZone(string Name, int FromLevel, int Interval);
