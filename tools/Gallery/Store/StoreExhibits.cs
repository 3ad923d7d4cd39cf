using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using Tarnwick.Promotion;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Store;

internal static class StoreExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(StorePopup.Kind, "the shop for a new player", before: () => Wallet.Gain("coin", 2_450, "gallery")),
        PopupExhibits.Open(PurchasePopup.Kind, "the confirmation, which says that nothing is charged", new("Fruit Party Bundle", "$79.99")),
        .. StoreItemInfo.Bundles.Where(bundle => bundle.ItemId is not (PremiumPassManager.BundleItemId or LevelClearBundle.BundleId))
            .Select(bundle => PopupExhibits.Open(BundlePopup.Kind, "a bundle", bundle.ItemId, bundle.ItemId)),
        PopupExhibits.Open(BundlePopup.Kind, "an offer that lasts three hours", LevelClearBundle.BundleId, "level-150",
            () => LevelClearBundle.Instance.Activate(150)),
        PopupExhibits.Open(EventStorePopup.Kind, "bundles that unlock one after another", before: () => EventDays.Open(Season.NewSpring)),
        PopupExhibits.Open(EventStorePopup.Kind, "the second set of holiday offers", "holiday", () =>
        {
            EventDays.Open(Season.Holiday);
            var year = DateTimeWrapper.Today.Year;
            SeasonShelf.LoadData(new() { ["sb1by"] = year, ["sb2by"] = year, ["sbb1b"] = year });
        }),
        PopupExhibits.Open(StorePopup.Kind, "boosters for coins of the season", "season", () =>
        {
            EventDays.Open(Season.NewYear);
            Wallet.Gain(Season.NewYear.Coin, 150, "gallery");
        }),
        PopupExhibits.Open(StorePopup.Kind, "the bundles of Valentine's Day", "hearts", () => EventDays.Open(Season.Valentine)),
        Exhibit.OnCanvas("store/end", "the coin packs at the end of the list", ShowEnd, seconds: 2),
        Exhibit.OnCanvas("store/chest", "the contents of the holiday chest", canvas =>
        {
            EventDays.Open(Season.Holiday);
            var chest = new ChristmasBundleHolder(new(190, 170));
            canvas.Add(chest);
            RewardBubble.Show(SeasonShelf.Bonus!, new(0, 85), chest.Thing);
        }, seconds: 0.7f),
        Exhibit.OnCanvas("store/pass", "the premium pass", canvas =>
            canvas.Add(new StoreItemCustom(TallymanConfig.GetShopItemByID(PremiumPassManager.BundleItemId)!, _ => { }))),
        Exhibit.OnCanvas("store/weekend", "an offer that ends soon", canvas =>
        {
            BundleOffers.SetTimer(BundleOffers.Weekend, DateTimeWrapper.Now.AddHours(28));
            canvas.Add(new StoreItemBundle(TallymanConfig.GetShopItemByID(BundleOffers.Weekend)!, _ => { }));
        }),
    ];

    private static void ShowEnd(Thing canvas)
    {
        Preferences.Current = new();
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        RewardVideoAds.Source = AdManager.Instance;
        var store = new StoreFront(foot: 0);
        canvas.Add(store);
        store.Thing.FindBelow<Scroll>()!.Offset = 5_000; // far beyond the end of the list, which then springs back
    }
}
