using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace VovUzorudid.Core;

/// <summary>Names, addresses and keys of this edition. Read from a JSON file that ships with the game; without one, defaults apply.</summary>
public sealed record ConfigurationTable
{
    private static readonly JsonSerializerOptions Options = new() { ReadCommentHandling = JsonCommentHandling.Skip, RespectNullableAnnotations = true };

    private static readonly Shipped<ConfigurationTable> Shipped = new("vovuzorudid.configuration", Read, () => new());

    /// <summary>The file is missing or damaged, for example because a player has edited it. Built-in values replace it.</summary>
    public static bool IsDamaged => Shipped.IsBuiltIn;

    internal static ConfigurationTable Current => Shipped.Value;

    /// <summary>Bundle ID in the form "maker.game".</summary>
    [JsonPropertyName("bundle")]
    public string Bundle { get; init; } = "";

    /// <summary>ID of the game in the store.</summary>
    [JsonPropertyName("storekey")]
    public string StoreKey { get; init; } = "";

    [JsonPropertyName("pubid")]
    public string PublisherId { get; init; } = "";

    [JsonPropertyName("storeType")]
    public StoreType StoreType { get; init; }

    /// <summary>Address of the time server.</summary>
    [JsonPropertyName("timeUrl")]
    public string TimeUrl { get; init; } = "";

    /// <summary>Host name of a web service that returns the current time of a Firebase database.</summary>
    [JsonPropertyName("timeFunctionHost")]
    public string TimeFunctionHost { get; init; } = "";

    /// <summary>Prefix of the address that returns the recommended versions; the game's name is appended.</summary>
    [JsonPropertyName("storeUpdateUrl")]
    public string StoreUpdateUrl { get; init; } = "";

    /// <summary>Like <see cref="StoreUpdateUrl"/>, but for test versions.</summary>
    [JsonPropertyName("storeUpdateTestUrl")]
    public string StoreUpdateTestUrl { get; init; } = "";

    /// <summary>Address of the analytics server of the game's makers.</summary>
    [JsonPropertyName("logUrl")]
    public string LogUrl { get; init; } = "";

    /// <summary>Address of the server with the limits for ad revenue.</summary>
    [JsonPropertyName("revenueUrl")]
    public string RevenueUrl { get; init; } = "";

    /// <summary>Address of the remote settings.</summary>
    [JsonPropertyName("remoteConfigurationUrl")]
    public string RemoteConfigurationUrl { get; init; } = "";

    /// <summary>Address of the server with messages to individual players.</summary>
    [JsonPropertyName("controlCenterUrl")]
    public string ControlCenterUrl { get; init; } = "";

    /// <summary>Address that receives players' feedback.</summary>
    [JsonPropertyName("opinionUrl")]
    public string OpinionUrl { get; init; } = "";

    /// <summary>Encryption key shared with the servers of the game's makers, 16 characters.</summary>
    [JsonPropertyName("requestKey")]
    public string RequestKey { get; init; } = "";

    /// <summary>Encryption key shared with the team servers, 16 characters.</summary>
    [JsonPropertyName("teamKey")]
    public string TeamKey { get; init; } = "";

    /// <summary>Mail address for players' questions.</summary>
    [JsonPropertyName("helpAddress")]
    public string HelpAddress { get; init; } = "";

    /// <summary>Source of newer levels: a folder, an "https://" address or a Firebase bucket ("gs://"). Empty for none.</summary>
    [JsonPropertyName("contentFolder")]
    public string ContentFolder { get; init; } = "";

    /// <summary>Location of the list of level versions. Empty if it is in <see cref="ContentFolder"/>.</summary>
    [JsonPropertyName("contentDatabase")]
    public string ContentDatabase { get; init; } = "";

    /// <summary>Data folder of the built-in servers. Several computers can share it on a network drive. Empty for the player's own folder.</summary>
    [JsonPropertyName("serverFolder")]
    public string ServerFolder { get; init; } = "";

    /// <summary>Built-in servers that answer instead of real hosts, by host name.</summary>
    [JsonPropertyName("hosts")]
    public IReadOnlyDictionary<string, string> Hosts { get; init; } = new Dictionary<string, string>();

    // Rejects Windows paths with single backslashes: "C:\players" is invalid JSON, and "C:\temp" would contain a tab.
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
