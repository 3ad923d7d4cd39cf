using Custom;
using static VelModule.TWConsent.TranslatedParts;

namespace VelModule.TWConsent;

/// <summary>Explains what is lost with an account. To continue, the player must tick each notice.</summary>
public sealed class AccountDeletionConsentPopup : BasePopupHandler
{
    /// <summary>The popup returns true when the player has confirmed everything.</summary>
    public static readonly PopupKind<bool> Kind = new(nameof(AccountDeletionConsentPopup), () => new AccountDeletionConsentPopup());

    private readonly CheckBox[] _notices;
    private readonly TextButton _continue;

    private AccountDeletionConsentPopup()
    {
        _notices = [Check("ProgressGoes", UpdateButton), Check("PurchasesGo", UpdateButton)];
        _continue = Button(ButtonStyle.Red, "GoOn", () => Confirm().Forget());
        _continue.Button.IsUsable = false;
        Body.Add(Page("DeletionTitle",
            new Thing("Mascot", new Box(206, 226), new Image("mascot_worried")),
            Text("DeletionText"),
            _notices[0].Thing,
            _notices[1].Thing,
            Buttons(Button(ButtonStyle.Green, "Back", () => Close()), _continue)));
    }

    private void UpdateButton() => _continue.Button.IsUsable = _notices.All(notice => notice.IsOn);

    private async Task Confirm()
    {
        if (await AccountDeletionConfirmPopup.Kind.Show()) Close(true);
    }
}
