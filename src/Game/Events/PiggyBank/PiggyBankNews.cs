namespace Custom;

/// <summary>What a won level tells of the piggy bank. The coins are in it already.</summary>
internal static class PiggyBankNews
{
    private const int FullGainsADay = 3; // of which the player hears

    public static async Task Show(PiggyBankGain gain)
    {
        if (!BasePopupHandler.HaveEverSeen(nameof(PiggyBankPopup))) await PiggyBankPopup.Kind.Show(gain.Before);
        if (!gain.WasFull || PiggyBankManager.FullGainsToday++ < FullGainsADay) await PiggyBankClearRibbonPopup.Kind.Show(gain);
        if (PiggyBankManager.IsNewsThatItCanBeBought()) await PiggyBankPopup.Kind.Show(PiggyBankManager.GetCoins());
        if (PiggyBankManager.IsNewsThatItIsFull()) await PiggyBankPopup.Kind.Show(PiggyBankManager.GetCoins());
    }
}
