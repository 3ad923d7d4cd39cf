using System.Globalization;
using Coppermere.Content;
using Coppermere.Stage;
using Custom;
using VelModule.Localization;
using VelModule.TWConsent;

namespace Coppermere.Gallery.Popups;

/// <summary>The popups about privacy and consent, in all their languages.</summary>
internal static class PrivacyExhibits
{
    private static readonly SystemLanguage[] Languages =
    [
        SystemLanguage.English, SystemLanguage.Korean, SystemLanguage.Japanese, SystemLanguage.Chinese, SystemLanguage.German,
        SystemLanguage.Russian, SystemLanguage.French, SystemLanguage.Spanish, SystemLanguage.Portuguese, SystemLanguage.Italian,
    ];

    private static readonly byte[] WebPages =
        """
        {
            "termsOfServiceURL": "https://terms.invalid",
            "privacyPolicyURL": "https://privacy.invalid",
            "advertisingPartnersURL": "https://partners.invalid"
        }
        """u8.ToArray();

    public static IEnumerable<Exhibit> All =>
    [
        .. In(ConsentPopup.Kind, "both answers are equally easy", "MayCount"),
        .. In(ConsentPopup.Kind, "both answers are equally easy", "MayRemember", "scenes"),
        .. In(PrivacyPopup.Kind, "what the game records, with a switch to turn it off"),
        PopupExhibits.Open(PrivacyPopup.Kind, "with links to the maker's web pages", "pages", () =>
        {
            SetLanguage(SystemLanguage.French);
            Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["TWConsentSetting"] = WebPages }).WithFallback(Resources.Current);
        }),
        .. In(AccountDeletionConsentPopup.Kind, "two check boxes"),
        .. In(AccountDeletionConfirmPopup.Kind, "a word to type for confirmation"),
        .. In(TranslatedNotice.Kind, "the deletion has failed", TranslatedNotice.NoticeText.Failed, "failed"),
        .. In(TranslatedNotice.Kind, "the account was deleted", TranslatedNotice.NoticeText.Deleted, "deleted"),
        .. In(TranslatedNotice.Kind, "the session has expired, and the game must close", TranslatedNotice.NoticeText.Expired, "expired"),
    ];

    private static IEnumerable<Exhibit> In<TAnswer>(PopupKind<TAnswer> kind, string description) =>
        Languages.Select(language => PopupExhibits.Open(kind, description, $"{language}", () => SetLanguage(language)));

    private static IEnumerable<Exhibit> In<TParameter, TAnswer>(
        PopupKind<TParameter, TAnswer> kind, string description, TParameter parameter, string? state = null) =>
        Languages.Select(language => PopupExhibits.Open(
            kind, description, parameter, state is null ? $"{language}" : $"{state}/{language}", () => SetLanguage(language)));

    private static void SetLanguage(SystemLanguage language) => LocalizationHelper.Manager.ChangeLanguage(language);
}
