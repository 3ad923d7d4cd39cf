namespace VelModule.TWConsent;

/// <summary>Asks whether to delete an account, and reports the result. Doesn't delete anything.</summary>
public static class AccountDeletionHelper
{
    /// <summary>Returns true if the player has confirmed everything.</summary>
    public static Task<bool> Show() => AccountDeletionConsentPopup.Kind.Show();

    /// <summary>Tells the player that the account couldn't be deleted. Ends when the player has closed the message.</summary>
    /// <param name="error">Written to the log only.</param>
    public static Task ShowFailPopup(ErrorReason error)
    {
        Debugger.Error($"The account was not deleted: {error.Reason}");
        return TranslatedNotice.Kind.Show(TranslatedNotice.NoticeText.Failed);
    }

    /// <summary>Tells the player that the account was deleted. Ends when the player has closed the message. The game must quit afterwards.</summary>
    public static Task ShowCompleteAndQuitPopup() => TranslatedNotice.Kind.Show(TranslatedNotice.NoticeText.Deleted);
}
