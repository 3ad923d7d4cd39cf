namespace VelModule.TWConsent;

/// <summary>Asks whether an account shall be deleted, and tells how that went. It deletes nothing itself.</summary>
public static class AccountDeletionHelper
{
    /// <summary>True when the player has confirmed it in every way.</summary>
    public static Task<bool> Show() => AccountDeletionConsentPopup.Kind.Show();

    /// <summary>Ends when the player has read it.</summary>
    /// <param name="error">For the log: it would tell him nothing.</param>
    public static Task ShowFailPopup(ErrorReason error)
    {
        Debugger.Error($"The account was not deleted: {error.Reason}");
        return TranslatedNotice.Kind.Show(TranslatedNotice.News.Failed);
    }

    /// <summary>Ends when the player has read it. The game has to end then.</summary>
    public static Task ShowCompleteAndQuitPopup() => TranslatedNotice.Kind.Show(TranslatedNotice.News.Deleted);
}
