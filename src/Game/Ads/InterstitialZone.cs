using System.Text.Json.Serialization;

namespace Tarnwick.Promotion;

/// <summary>A place in the game where an ad may appear by itself.</summary>
/// <param name="Name">Class of a popup, or "resume" for the player's return to the game.</param>
/// <param name="FromLevel">Number of levels that the player must have won.</param>
/// <param name="Interval">Minimum number of seconds since the last ad of any kind.</param>
/// <param name="When">Whether the ad appears when the player enters or leaves the place.</param>
public sealed record InterstitialZone(string Name, int FromLevel, int Interval, InterstitialZone.WHEN When = InterstitialZone.WHEN.OUT)
{
    [JsonConverter(typeof(JsonStringEnumConverter<WHEN>))]
    public enum WHEN
    {
        NONE = 0,
        IN = 1,
        OUT = 2,
    }
}
