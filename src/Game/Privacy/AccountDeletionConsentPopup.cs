using Custom;
using static VelModule.TWConsent.TranslatedParts;

namespace VelModule.TWConsent;

/// <summary>Tells what is lost with an account. Nobody goes on by mistake.</summary>
public sealed class AccountDeletionConsentPopup : BasePopupHandler
{
    /// <summary>Answers true when the player has confirmed it all.</summary>
    public static readonly PopupKind<bool> Kind = new(nameof(AccountDeletionConsentPopup), () => new AccountDeletionConsentPopup());

    private readonly CheckBox[] _notices;
    private readonly TextButton _goOn;

    private AccountDeletionConsentPopup()
    {
        _notices = [Check("ProgressGoes", Follow), Check("PurchasesGo", Follow)];
        _goOn = Button(ButtonStyle.Red, "GoOn", () => Confirm().Forget());
        _goOn.Button.IsUsable = false;
        Body.Add(Page("DeletionTitle",
            new Thing("Mascot", new Box(206, 226), new Image("mascot_worried")),
            Text("DeletionText"),
            _notices[0].Thing,
            _notices[1].Thing,
            Buttons(Button(ButtonStyle.Green, "Back", () => Close()), _goOn)));
    }

    private void Follow() => _goOn.Button.IsUsable = _notices.All(notice => notice.IsOn);

    private async Task Confirm()
    {
        if (await AccountDeletionConfirmPopup.Kind.Show()) Close(true);
    }
}
