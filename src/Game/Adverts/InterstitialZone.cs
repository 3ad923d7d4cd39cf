using System.Text.Json.Serialization;

namespace Tarnwick.Promotion;

/// <summary>A place in the game where an advert may come by itself.</summary>
/// <param name="Name">A popup's class, or "resume" for the game itself, to which the player comes back.</param>
/// <param name="FromLevel">Who hasn't won so many yet is left alone.</param>
/// <param name="Interval">Seconds that must have passed since the last advert, of whichever kind.</param>
/// <param name="When">He comes there, or leaves it.</param>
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
