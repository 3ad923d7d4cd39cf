using Custom;
using static VelModule.TWConsent.TranslatedParts;

namespace VelModule.TWConsent;

/// <summary>Deletes an account only for who writes a certain word.</summary>
public sealed class AccountDeletionConfirmPopup : BasePopupHandler
{
    public static readonly PopupKind<bool> Kind = new(nameof(AccountDeletionConfirmPopup), () => new AccountDeletionConfirmPopup());

    private readonly TextButton _delete;

    private AccountDeletionConfirmPopup()
    {
        _delete = Button(ButtonStyle.Red, "Delete", () => Close(true));
        Focus.Entrance = _delete.Button;
        Follow("");
        Body.Add(Page("DeletionTitle",
            Text("WriteWord"),
            Text("Word", 56),
            new TextField(new(Width, 76), char.IsAsciiLetter, Follow) { StartsChosen = true, IsCentered = true }.Thing,
            Buttons(Button(ButtonStyle.Green, "Back", () => Close()), _delete)));
    }

    private void Follow(string text) => _delete.Button.IsUsable = text.Equals(Translations.Get("Word"), StringComparison.OrdinalIgnoreCase);
}
