using Tarnwick;
using VelModule.Localization;

namespace VelModule.TWConsent;

/// <summary>Links to the pages of the game's makers about terms, privacy and ads.</summary>
internal static class TextLinker
{
    /// <summary>One link for each page that has an address.</summary>
    public static IEnumerable<Thing> Links => Pages.Where(page => page.Url.Length > 0)
        .Select(page => TranslatedParts.Link(page.Id, () => NativeInterface.OpenURL(page.Url)));

    private static IEnumerable<(string Id, string Url)> Pages =>
        TWConsentSetting.Current is var setting && Translations.Language == SystemLanguage.Korean && setting.HasKoreanPages
        ? [("TOS", setting.termsOfServiceKRURL), ("PrivacyPolicy", setting.privacyPolicyKRURL), ("Ads", setting.advertisingPartnersURL)]
        : [("TOS", setting.termsOfServiceURL), ("PrivacyPolicy", setting.privacyPolicyURL), ("Ads", setting.advertisingPartnersURL)];
}
