using System.Text.Json;
using Coppermere.Content;

namespace VelModule.TWConsent;

/// <summary>What the maker is called, and where his pages for players are. A maker who has none ships no such text, as here.</summary>
internal sealed record TWConsentSetting
{
    private static readonly Shipped<TWConsentSetting> Shipped = new(
        nameof(TWConsentSetting), text => JsonSerializer.Deserialize<TWConsentSetting>(text), () => new())
    {
        IsOptional = true,
    };

    public static TWConsentSetting Current => Shipped.Value;

    /// <summary>Stands in texts where they say "{0}".</summary>
    public string companyDisplayName { get; init; } = "";

    public string termsOfServiceURL { get; init; } = "";

    public string privacyPolicyURL { get; init; } = "";

    public string advertisingPartnersURL { get; init; } = "";

    /// <summary>In Korean, whose law asks for pages of their own. So for the next.</summary>
    public string termsOfServiceKRURL { get; init; } = "";

    public string privacyPolicyKRURL { get; init; } = "";

    public bool HasKoreanPages => termsOfServiceKRURL.Length + privacyPolicyKRURL.Length > 0;
}
