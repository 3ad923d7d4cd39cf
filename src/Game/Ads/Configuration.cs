using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;
using Utility;
using VovUzorudid.Core;

namespace Tarnwick.Promotion;

/// <summary>The kinds of ads that an edition of the game uses. Each store has its own file; without a file there are no ads.</summary>
/// <param name="Mediation">The service that chooses among the ad networks.</param>
/// <param name="Orders">One order for each kind of ad.</param>
/// <param name="BannerSize">Size of the banner, if one is ordered.</param>
public sealed record Configuration(
    [property: JsonPropertyName("mediation")] string Mediation,
    [property: JsonPropertyName("order")] IReadOnlyList<Order> Orders,
    [property: JsonPropertyName("bannerSize")] AdSize BannerSize = AdSize.None)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        Converters = { new JsonStringEnumConverter<AdType>(), new JsonStringEnumConverter<AdSize>() },
        RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true,
    };

    private static readonly Shipped<InterstitialZone[]> Zones = new("InterstitialZone", SerializeHelper.Deserialize<InterstitialZone[]>, () => []);

    /// <summary>Returns null if no ad may appear by itself in this place.</summary>
    /// <param name="isEnter">True when the player enters the place, false when the player leaves it.</param>
    public static InterstitialZone? GetZoneByCondition(string zone, bool isEnter)
    {
        var when = isEnter ? InterstitialZone.WHEN.IN : InterstitialZone.WHEN.OUT;
        return Array.Find(Zones.Value, place => place.Name == zone && place.When == when);
    }

    public static Configuration GetConfig() => new Shipped<Configuration>(
        $"adconfig.{PlatformContext.StoreType.ToLabel()}", text => JsonSerializer.Deserialize<Configuration>(text, Options), () => new("", [])).Value;
}

/// <param name="AdNetwork">The network that supplies the ads.</param>
/// <param name="PrimaryKey">The network's key for this placement. Empty or "none" if nothing is ordered.</param>
public sealed record Order(
    [property: JsonPropertyName("adNetwork")] string AdNetwork,
    [property: JsonPropertyName("adType")] AdType AdType,
    [property: JsonPropertyName("primaryKey")] string PrimaryKey)
{
    public bool IsPlaced => PrimaryKey.Length > 0 && !PrimaryKey.Equals("none", StringComparison.OrdinalIgnoreCase);
}
