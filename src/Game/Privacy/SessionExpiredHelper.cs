namespace VelModule.TWConsent;

/// <summary>Asks the player to start the game anew, since his account can't go on.</summary>
public static class SessionExpiredHelper
{
    /// <summary>The only way out is the one out of the game. Pages may come and go meanwhile.</summary>
    public static async Task Show()
    {
        while (!await TranslatedNotice.Kind.Show(TranslatedNotice.News.Expired)) await World.Current.Waits.NextFrame();
        World.Current.App.Quit();
    }
}
