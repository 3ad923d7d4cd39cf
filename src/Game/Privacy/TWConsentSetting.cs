using System.Text.Json;
using Coppermere.Content;

namespace VelModule.TWConsent;

/// <summary>
/// Name of the company that makes the game, and addresses of its pages for players. They come from an optional file, which this edition doesn't have.
/// </summary>
internal sealed record TWConsentSetting
{
    private static readonly Shipped<TWConsentSetting> Shipped = new(
        nameof(TWConsentSetting), text => JsonSerializer.Deserialize<TWConsentSetting>(text), () => new())
    {
        IsOptional = true,
    };

    public static TWConsentSetting Current => Shipped.Value;

    /// <summary>Name of the company, which replaces "{0}" in texts.</summary>
    public string companyDisplayName { get; init; } = "";

    public string termsOfServiceURL { get; init; } = "";

    public string privacyPolicyURL { get; init; } = "";

    public string advertisingPartnersURL { get; init; } = "";

    /// <summary>The addresses with KR are for Korean, because Korean law requires separate pages.</summary>
    public string termsOfServiceKRURL { get; init; } = "";

    public string privacyPolicyKRURL { get; init; } = "";

    public bool HasKoreanPages => termsOfServiceKRURL.Length + privacyPolicyKRURL.Length > 0;
}
