/*
 * Opens each popup about personal data on request, in a language chosen below the buttons. The
 * table holds functions instead of tasks, so nothing is shown until a button is clicked. Leave
 * then closes the panel and starts the popup.
 */
using VelModule.Localization;
using VelModule.TWConsent;

namespace VelModule.Probeboard;

/// <summary>Tab that shows the popups about consent and personal data in any language. The tester's answers are ignored.</summary>
public sealed class TWConsentCheatView : ProbeboardView
{
    private const float ButtonWidth = 200, Step = 214;

    private static readonly SystemLanguage[] Languages =
    [
        SystemLanguage.English, SystemLanguage.Korean, SystemLanguage.Japanese, SystemLanguage.Chinese, SystemLanguage.German,
        SystemLanguage.Russian, SystemLanguage.French, SystemLanguage.Spanish, SystemLanguage.Portuguese, SystemLanguage.Italian,
    ];

    private static readonly (string Name, Func<Task> Show)[] Windows =
    [
        ("Analytics consent", () => ConsentPopup.Kind.Show("MayCount")),
        ("Ad consent", () => ConsentPopup.Kind.Show("MayRemember")),
        ("Delete account", AccountDeletionHelper.Show),
        ("Account deleted", () => TranslatedNotice.Kind.Show(TranslatedNotice.NoticeText.Deleted)),
        ("Deletion failed", () => TranslatedNotice.Kind.Show(TranslatedNotice.NoticeText.Failed)),
        ("Session expired", () => TranslatedNotice.Kind.Show(TranslatedNotice.NoticeText.Expired)),
    ];

    public TWConsentCheatView() : base("TWConsentCheatView", 218)
    {
        Write("Popups about personal data", 0, 0, Width, 22);
        for (var i = 0; i < Windows.Length; i++)
        {
            // Copied for the click handler, since the shared loop variable is past the end of the
            // table when a button is clicked.
            var show = Windows[i].Show;
            // Three buttons form a row: index 4 is placed at x = 214 and y = 44 + 58 = 102.
            AddButton(Windows[i].Name, i % 3 * Step, 44 + i / 3 * 58, ButtonWidth, () => Leave(show));
        }
        Write("Language", 0, 172, 150);
        // A current language outside the list is displayed as the first entry; the language itself
        // changes only when the tester selects one.
        AddDropDown(
            Step, 172, ButtonWidth, [.. Languages.Select(language => $"{language}")],
            Math.Max(0, Array.IndexOf(Languages, LocalizationHelper.Manager.GetLanguage())),
            selected => LocalizationHelper.Manager.ChangeLanguage(Languages[selected]));
    }

    private static void Leave(Func<Task> then)
    {
        ProbeboardManager.Instance.CloseProbeboard();
        // The task ends only with the popup's own flow, so the click handler doesn't wait for it.
        then().Forget();
    }
}
