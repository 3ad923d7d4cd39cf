using VelModule.CommonLog;

namespace Custom;

/// <summary>What a won level tells of the piggy bank, and with it of events. The coins are in it already.</summary>
internal static class PiggyBankNews
{
    private const int FullGainsADay = 3; // of which the player hears
    private const float SecondsOfStars = 1; // of the won level: the first news covers them

    public static async Task Show(PiggyBankGain gain)
    {
        if (!BasePopupHandler.HaveEverSeen(nameof(PiggyBankPopup)))
        {
            await GameLoop.Current.Waits.Seconds(SecondsOfStars);
            await Tell(gain.Before);
        }

        if (!gain.WasFull || PiggyBankManager.FullGainsToday++ < FullGainsADay) await PiggyBankClearRibbonPopup.Kind.Show(gain);
        else await QuestClearRibbonPopup.ShowNews();
        if (PiggyBankManager.IsNewsThatItCanBeBought()) await Tell(PiggyBankManager.GetCoins());
        if (PiggyBankManager.IsNewsThatItIsFull()) await Tell(PiggyBankManager.GetCoins());
    }

    private static Task Tell(int coins)
    {
        ChanceInfoLogger.Current.Announce(nameof(PiggyBankPopup), How.EVENT_EXPOSURE);
        return PiggyBankPopup.Kind.Show(coins);
    }
}
