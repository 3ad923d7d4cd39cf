using VelModule.CommonLog;

namespace Custom;

/// <summary>Shows the news about the piggy bank and about events after a won level. The coins are already in the piggy bank.</summary>
internal static class PiggyBankNews
{
    private const int MaxNewsWhenFull = 3; // how many times a day a piggy bank that was already full still shows its news
    private const float StarSeconds = 1; // delay before the popup opens, because it would cover the stars of the won level

    public static async Task Show(PiggyBankGain gain)
    {
        if (!BasePopupHandler.HaveEverSeen(nameof(PiggyBankPopup)))
        {
            await GameLoop.Current.Waits.Seconds(StarSeconds);
            await ShowPopup(gain.Before);
        }

        if (!gain.WasFull || PiggyBankManager.FullGainsToday++ < MaxNewsWhenFull) await PiggyBankClearRibbonPopup.Kind.Show(gain);
        else await QuestClearRibbonPopup.ShowNews();
        if (PiggyBankManager.ShouldAnnouncePurchase()) await ShowPopup(PiggyBankManager.GetCoins());
        if (PiggyBankManager.ShouldAnnounceFull()) await ShowPopup(PiggyBankManager.GetCoins());
    }

    private static Task ShowPopup(int coins)
    {
        ChanceInfoLogger.Current.Announce(nameof(PiggyBankPopup), How.EVENT_EXPOSURE);
        return PiggyBankPopup.Kind.Show(coins);
    }
}
