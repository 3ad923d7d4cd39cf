using System.Globalization;
using Coppermere.Content;
using Coppermere.Stage;
using Custom;
using VelModule.Localization;
using VelModule.TWConsent;

namespace Coppermere.Gallery.Popups;

/// <summary>What has to be understood by everybody, in all its languages.</summary>
internal static class PrivacyExhibits
{
    private static readonly SystemLanguage[] Languages =
    [
        SystemLanguage.English, SystemLanguage.Korean, SystemLanguage.Japanese, SystemLanguage.Chinese, SystemLanguage.German,
        SystemLanguage.Russian, SystemLanguage.French, SystemLanguage.Spanish, SystemLanguage.Portuguese, SystemLanguage.Italian,
    ];

    private static readonly byte[] Pages =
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
        .. In(PrivacyPopup.Kind, "what the game writes down, and its switch"),
        PopupExhibits.Open(PrivacyPopup.Kind, "of a maker with pages about it", "pages", () =>
        {
            Speak(SystemLanguage.French);
            Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["TWConsentSetting"] = Pages }).Before(Resources.Current);
        }),
        .. In(AccountDeletionConsentPopup.Kind, "two lines to tick"),
        .. In(AccountDeletionConfirmPopup.Kind, "a word to write"),
        .. In(TranslatedNotice.Kind, "the account is still there", TranslatedNotice.News.Failed, "failed"),
        .. In(TranslatedNotice.Kind, "the account is gone", TranslatedNotice.News.Deleted, "deleted"),
        .. In(TranslatedNotice.Kind, "the only way leads out of the game", TranslatedNotice.News.Expired, "expired"),
    ];

    private static IEnumerable<Exhibit> In<TAnswer>(PopupKind<TAnswer> kind, string what) =>
        Languages.Select(language => PopupExhibits.Open(kind, what, $"{language}", () => Speak(language)));

    private static IEnumerable<Exhibit> In<TAsk, TAnswer>(PopupKind<TAsk, TAnswer> kind, string what, TAsk ask, string? state = null) =>
        Languages.Select(language => PopupExhibits.Open(kind, what, ask, state is null ? $"{language}" : $"{state}/{language}", () => Speak(language)));

    private static void Speak(SystemLanguage language) => LocalizationHelper.Manager.ChangeLanguage(language);
}
