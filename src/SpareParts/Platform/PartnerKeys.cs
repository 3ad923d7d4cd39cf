using System.Text.Json.Serialization;
using Coppermere.Content;
using Utility;

namespace VovUzorudid.Core;

/// <summary>Keys for the services of partner companies, from the configuration of this edition of the game. Missing keys are empty.</summary>
public sealed record PartnerKeys
{
    private static readonly Shipped<PartnerKeys> Shipped = new("vovuzorudid.configuration", SerializeHelper.Deserialize<PartnerKeys>, () => new());

    public static PartnerKeys Current => Shipped.Value;

    [JsonPropertyName("appname")]
    public string AppName { get; init; } = "";

    [JsonPropertyName("team")]
    public string Team { get; init; } = "";

    [JsonPropertyName("auto_campaign_mgr")]
    public string AutoCampaignManager { get; init; } = "";

    [JsonPropertyName("flurrykey")]
    public string FlurryKey { get; init; } = "";

    [JsonPropertyName("helpshift_apikey")]
    public string HelpshiftApiKey { get; init; } = "";

    [JsonPropertyName("helpshift_domain")]
    public string HelpshiftDomain { get; init; } = "";

    [JsonPropertyName("helpshift_appid")]
    public string HelpshiftAppId { get; init; } = "";

    [JsonPropertyName("admob_appid")]
    public string AdmobAppId { get; init; } = "";

    [JsonPropertyName("kochava_appid")]
    public string KochavaAppId { get; init; } = "";

    [JsonPropertyName("googleplaygames_key")]
    public string GooglePlayGamesKey { get; init; } = "";

    [JsonPropertyName("facebook_secret")]
    public string FacebookSecret { get; init; } = "";

    [JsonPropertyName("facebook_appid")]
    public string FacebookAppId { get; init; } = "";

    [JsonPropertyName("facebook_clienttoken")]
    public string FacebookClientToken { get; init; } = "";

    [JsonPropertyName("fabrickey")]
    public string FabricKey { get; init; } = "";

    [JsonPropertyName("appsflyer_appid")]
    public string AppsflyerAppId { get; init; } = "";

    /// <summary>Address that receives a report when a player has seen an ad for another game.</summary>
    [JsonPropertyName("appsflyer_impressionUrl")]
    public string AppsflyerImpressionUrl { get; init; } = "";

    /// <summary>Address that receives a report when a player has clicked an ad for another game.</summary>
    [JsonPropertyName("appsflyer_clickUrl")]
    public string AppsflyerClickUrl { get; init; } = "";

    [JsonPropertyName("backtrace_address")]
    public string BacktraceAddress { get; init; } = "";

    [JsonPropertyName("vungle_appid")]
    public string VungleAppId { get; init; } = "";
}
