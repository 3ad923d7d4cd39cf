using System.Numerics;
using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Custom;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Events;

/// <summary>The piggy bank from the first coin to the last.</summary>
internal static class PiggyBankExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "it introduces itself", PiggyBankManager.GetCoins, "first"),
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "too few coins as yet", PiggyBankManager.GetCoins, "collects", () => Know(199)),
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "it can be bought", PiggyBankManager.GetCoins, before: () => Know(268)),
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "no more coins fit in", PiggyBankManager.GetCoins, "full", () => Know(420)),
        PopupExhibits.OpenWith(PiggyBankPopup.Kind, "for a while more coins fit in", PiggyBankManager.GetCoins, "larger", () =>
        {
            PiggyBankManager.AddMax500Time(90);
            Know(450);
        }),
        (PopupExhibits.OpenWith(PiggyBankPopup.Kind, "its coins come out", PiggyBankManager.GetCoins, "bought", () =>
        {
            Know(268);
            Tallyman.Initialize(new LocalStore(new Generous())).Forget();
        }) with { Seconds = 3 }).Click(new Vector2(0, -480)),
        Win("coins drop in", "", coins: 64),
        Win("now it can be bought", "opens", coins: 185),
        Win("the last coins that fit in", "fills", coins: 400),
        Win("there is no room", "full", coins: 420),
        Win("and two events get on", "events", coins: 64, () =>
        {
            EventExhibits.CollectTwo();
            EventDays.Open(nameof(PiggyBankManager), nameof(CandyDayManager), nameof(DailyQuestManager));
        }),
    ];

    private sealed class Generous : IPurchaseSheet
    {
        public Task<Reason> Ask(ShopItem item, string price) => Task.FromResult(Reason.None);
    }

    private static void Know(int coins)
    {
        BasePopupHandler.SetHaveEverSeen(nameof(PiggyBankPopup), true);
        PiggyBankManager.AddCoin(coins);
    }

    private static Exhibit Win(string what, string state, int coins, Action? before = null) =>
        PopupExhibits.OpenWith(PiggyBankClearRibbonPopup.Kind, what, () =>
        {
            PlayerInfo.Clear(PiggyBankManager.Instance.Plan.UnlockLevel);
            PiggyBankManager.AddCoin(coins);
            return PiggyBankManager.GainFromLevel(remainMove: 5)!;
        }, state.Length == 0 ? null : state, before);
}
