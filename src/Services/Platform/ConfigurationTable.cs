using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace VovUzorudid.Core;

/// <summary>What this edition of the game is called and where it is published. It ships as a text, and can do without.</summary>
public sealed record ConfigurationTable
{
    private static readonly JsonSerializerOptions Options = new() { ReadCommentHandling = JsonCommentHandling.Skip, RespectNullableAnnotations = true };

    private static readonly Shipped<ConfigurationTable> Shipped = new("vovuzorudid.configuration", Read, () => new());

    /// <summary>Players write in it themselves, and may have made a mistake there.</summary>
    public static bool IsDamaged => Shipped.IsBuiltIn;

    internal static ConfigurationTable Current => Shipped.Value;

    /// <summary>Names in the form of "maker.game".</summary>
    [JsonPropertyName("bundle")]
    public string Bundle { get; init; } = "";

    /// <summary>A store knows the game by this.</summary>
    [JsonPropertyName("storekey")]
    public string StoreKey { get; init; } = "";

    [JsonPropertyName("pubid")]
    public string PublisherId { get; init; } = "";

    [JsonPropertyName("storeType")]
    public StoreType StoreType { get; init; }

    /// <summary>Answers with the time.</summary>
    [JsonPropertyName("timeUrl")]
    public string TimeUrl { get; init; } = "";

    /// <summary>The host that tells the time of a database.</summary>
    [JsonPropertyName("timeFunctionHost")]
    public string TimeFunctionHost { get; init; } = "";

    /// <summary>Tells, followed by the name of a game, which versions its players should have.</summary>
    [JsonPropertyName("storeUpdateUrl")]
    public string StoreUpdateUrl { get; init; } = "";

    /// <summary>The address for versions that are being tried out.</summary>
    [JsonPropertyName("storeUpdateTestUrl")]
    public string StoreUpdateTestUrl { get; init; } = "";

    /// <summary>Hears what the player lets the game count.</summary>
    [JsonPropertyName("logUrl")]
    public string LogUrl { get; init; } = "";

    /// <summary>Knows what adverts are worth.</summary>
    [JsonPropertyName("revenueUrl")]
    public string RevenueUrl { get; init; } = "";

    /// <summary>Tells what the makers have changed since this version.</summary>
    [JsonPropertyName("remoteConfigurationUrl")]
    public string RemoteConfigurationUrl { get; init; } = "";

    /// <summary>Knows what the makers have to tell single players.</summary>
    [JsonPropertyName("controlCenterUrl")]
    public string ControlCenterUrl { get; init; } = "";

    /// <summary>Gets what players think of the game.</summary>
    [JsonPropertyName("opinionUrl")]
    public string OpinionUrl { get; init; } = "";

    /// <summary>Sixteen letters that our servers know too.</summary>
    [JsonPropertyName("requestKey")]
    public string RequestKey { get; init; } = "";

    /// <summary>Sixteen letters that the servers of teams know too.</summary>
    [JsonPropertyName("teamKey")]
    public string TeamKey { get; init; } = "";

    /// <summary>Players can write to this address.</summary>
    [JsonPropertyName("helpAddress")]
    public string HelpAddress { get; init; } = "";

    /// <summary>Where newer levels lie: a folder, an address that begins with "https://", or a bucket of Firebase ("gs://"). Nowhere if empty.</summary>
    [JsonPropertyName("contentFolder")]
    public string ContentFolder { get; init; } = "";

    /// <summary>Where the list of their versions lies, if not there too.</summary>
    [JsonPropertyName("contentDatabase")]
    public string ContentDatabase { get; init; } = "";

    /// <summary>Where the servers inside the game keep what they know. On a shared drive, several computers share it. The player's own if empty.</summary>
    [JsonPropertyName("serverFolder")]
    public string ServerFolder { get; init; } = "";

    /// <summary>Who answers inside the game for a host that isn't there.</summary>
    [JsonPropertyName("hosts")]
    public IReadOnlyDictionary<string, string> Hosts { get; init; } = new Dictionary<string, string>();

    /// <summary>"C:\players" is no JSON, and "C:\temp" is, with a tab in it: neither leads anywhere.</summary>
    private static ConfigurationTable? Read(string text)
    {
        const string Advice = "Write paths with / and not with \\.";
        try
        {
            var table = JsonSerializer.Deserialize<ConfigurationTable>(text, Options);
            return $"{table?.ServerFolder}{table?.ContentFolder}".Any(char.IsControl) ? throw new FormatException(Advice) : table;
        }
        catch (JsonException error)
        {
            throw new FormatException($"{Advice} {error.Message}", error);
        }
    }
}
