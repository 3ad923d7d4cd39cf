/*
 * Lists the exhibits of the piggy bank, from its introduction to its purchase, and of the ribbon
 * that shows the coins gained after a level. Fill prepares the bank for the popup, while Win also
 * works out the gain that the ribbon takes as its argument.
 */
using System.Numerics;
using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Custom;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Events;

internal static class PiggyBankExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "the introduction", PiggyBankManager.GetCoins, "first"),
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "not enough coins yet", PiggyBankManager.GetCoins, "collects", () => Fill(199)),
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "ready to be bought", PiggyBankManager.GetCoins, before: () => Fill(268)),
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "full", PiggyBankManager.GetCoins, "full", () => Fill(420)),
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "larger for a limited time", PiggyBankManager.GetCoins, "larger", () =>
        {
            // Comes before the coins: 450 is more than the 420 that fill the bank in the exhibit
            // above, so the larger limit has to apply first.
            PiggyBankManager.AddMax500Time(90);
            Fill(450);
        }),
        (PopupExhibits.OpenWith(PiggyBankPopup.Kind, "bought, and the coins come out", PiggyBankManager.GetCoins, "bought", () =>
        {
            Fill(268);
            // Replaces the store with a local one before the click on the buy button, so that the
            // purchase goes through without a real payment.
            Tallyman.Initialize(new LocalStore(new FreePurchases())).Forget();
        }) with { Seconds = 3 }).Click(new Vector2(0, -480)),
        Win("coins are added", "", coins: 64),
        Win("enough coins to buy the piggy bank", "opens", coins: 185),
        Win("full after these coins", "fills", coins: 400),
        Win("already full", "full", coins: 420),
        Win("with progress in two events", "events", coins: 64, () =>
        {
            EventExhibits.CollectForTwoEvents();
            // CollectForTwoEvents opens its events one at a time, so all three are opened together
            // here, after it.
            EventDays.Open(nameof(PiggyBankManager), nameof(CandyDayManager), nameof(DailyQuestManager));
        }),
    ];

    /// <summary>
    /// Answers at once with Reason.None for any item and price, so that no question interrupts the
    /// exhibit.
    /// </summary>
    private sealed class FreePurchases : IPurchaseSheet
    {
        public Task<Reason> Ask(ShopItem item, string price) => Task.FromResult(Reason.None);
    }

    private static void Fill(int coins)
    {
        // Without this mark, the popup would begin with its introduction, as in the exhibit
        // "first".
        BasePopupHandler.SetHaveEverSeen(nameof(PiggyBankPopup), true);
        PiggyBankManager.AddCoin(coins);
    }

    /// <summary>
    /// The coins are added before the gain is computed, so the ribbon starts from that amount. An
    /// empty state is passed on as null, for the exhibit without a suffix of its own. GainFromLevel
    /// must return a gain here, which is why the player first reaches the unlock level.
    /// </summary>
    private static Exhibit Win(string description, string state, int coins, Action? before = null) =>
        PopupExhibits.OpenWith(PiggyBankClearRibbonPopup.Kind, description, () =>
        {
            PlayerInfo.Clear(PiggyBankManager.Instance.Plan.UnlockLevel);
            PiggyBankManager.AddCoin(coins);
            return PiggyBankManager.GainFromLevel(remainMove: 5)!;
        }, state.Length == 0 ? null : state, before);
}
