using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;
using Utility;
using VovUzorudid.Core;

namespace Tarnwick.Promotion;

/// <summary>Which adverts an edition of the game has ordered. Each store has its own list; without one there are none.</summary>
/// <param name="Mediation">Who chooses among those who have some.</param>
/// <param name="Orders">One for each kind.</param>
/// <param name="BannerSize">Of the banner, if one is ordered.</param>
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

    /// <summary>Null where no advert may come by itself.</summary>
    /// <param name="zone">The name of the place.</param>
    /// <param name="isEnter">The player comes there; otherwise he leaves it.</param>
    public static InterstitialZone? GetZoneByCondition(string zone, bool isEnter)
    {
        var when = isEnter ? InterstitialZone.WHEN.IN : InterstitialZone.WHEN.OUT;
        return Array.Find(Zones.Value, one => one.Name == zone && one.When == when);
    }

    public static Configuration GetConfig() => new Shipped<Configuration>(
        $"adconfig.{PlatformContext.StoreType.ToLabel()}", text => JsonSerializer.Deserialize<Configuration>(text, Options), () => new("", [])).Value;
}

/// <param name="AdNetwork">Whose adverts are wanted.</param>
/// <param name="AdType">Which kind of advert it is about.</param>
/// <param name="PrimaryKey">They know this place in the game by this. Without one nothing is ordered.</param>
public sealed record Order(
    [property: JsonPropertyName("adNetwork")] string AdNetwork,
    [property: JsonPropertyName("adType")] AdType AdType,
    [property: JsonPropertyName("primaryKey")] string PrimaryKey)
{
    public bool IsPlaced => PrimaryKey.Length > 0 && !PrimaryKey.Equals("none", StringComparison.OrdinalIgnoreCase);
}
