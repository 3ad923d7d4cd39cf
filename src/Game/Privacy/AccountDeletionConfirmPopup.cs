using Custom;
using static VelModule.TWConsent.TranslatedParts;

namespace VelModule.TWConsent;

/// <summary>Asks the player to type a certain word before the account is deleted.</summary>
public sealed class AccountDeletionConfirmPopup : BasePopupHandler
{
    public static readonly PopupKind<bool> Kind = new(nameof(AccountDeletionConfirmPopup), () => new AccountDeletionConfirmPopup());

    private readonly TextButton _delete;

    private AccountDeletionConfirmPopup()
    {
        _delete = Button(ButtonStyle.Red, "Delete", () => Close(true));
        Focus.FirstButton = _delete.Button;
        UpdateButton("");
        Body.Add(Page("DeletionTitle",
            Text("WriteWord"),
            Text("Word", 56),
            new TextField(new(Width, 76), char.IsAsciiLetter, UpdateButton) { StartsFocused = true, IsCentered = true }.Thing,
            Buttons(Button(ButtonStyle.Green, "Back", () => Close()), _delete)));
    }

    private void UpdateButton(string text) => _delete.Button.IsUsable = text.Equals(Translations.Get("Word"), StringComparison.OrdinalIgnoreCase);
}
