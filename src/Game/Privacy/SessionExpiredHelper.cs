namespace VelModule.TWConsent;

/// <summary>Asks the player to restart the game, because the account's session has expired.</summary>
public static class SessionExpiredHelper
{
    /// <summary>Quits the game after the message. Shows the message again if a page change has closed it.</summary>
    public static async Task Show()
    {
        while (!await TranslatedNotice.Kind.Show(TranslatedNotice.NoticeText.Expired)) await World.Current.Waits.NextFrame();
        World.Current.App.Quit();
    }
}
