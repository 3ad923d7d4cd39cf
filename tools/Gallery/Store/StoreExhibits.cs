using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using Tarnwick.Promotion;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Store;

/// <summary>What is sold for money, and how.</summary>
internal static class StoreExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(StorePopup.Kind, "a new player sees small offers first", before: () => Wallet.Gain("coin", 2_450, "gallery")),
        PopupExhibits.Open(PurchasePopup.Kind, "nothing is charged, and it says so", new("Fruit Party Bundle", "$79.99")),
        .. StoreItemInfo.Bundles.Where(bundle => bundle.ItemId != PremiumPassManager.BundleItemId)
            .Select(bundle => PopupExhibits.Open(BundlePopup.Kind, "one bundle for money", bundle.ItemId, bundle.ItemId)),
        PopupExhibits.Open(BundlePopup.Kind, "it stands for three hours", LevelClearBundle.BundleId, "level-150",
            () => LevelClearBundle.Instance.Activate(150)),
        PopupExhibits.Open(EventStorePopup.Kind, "bundles that open each other", before: () => EventDays.Open(Season.NewSpring)),
        PopupExhibits.Open(EventStorePopup.Kind, "the second shelf of the holidays", "holiday", () =>
        {
            EventDays.Open(Season.Holiday);
            var year = DateTimeWrapper.Today.Year;
            SeasonShelf.LoadData(new() { ["sb1by"] = year, ["sb2by"] = year, ["sbb1b"] = year });
        }),
        PopupExhibits.Open(StorePopup.Kind, "coins of the season buy boosters", "season", () =>
        {
            EventDays.Open(Season.NewYear);
            Wallet.Gain(Season.NewYear.Coin, 150, "gallery");
        }),
        PopupExhibits.Open(StorePopup.Kind, "bundles of hearts' day", "hearts", () => EventDays.Open(Season.Valentine)),
        Exhibit.OnWall("store/end", "the coin packs at the end of the list", ShowEnd, seconds: 2),
        Exhibit.OnWall("store/chest", "what lies in the chest of the holidays", canvas =>
        {
            EventDays.Open(Season.Holiday);
            var chest = new ChristmasBundleHolder(new(190, 170));
            canvas.Add(chest);
            RewardBubble.Show(SeasonShelf.Bonus!, new(0, 85), chest.Thing);
        }, seconds: 0.7f),
        Exhibit.OnWall("store/pass", "the golden prizes of the pass", canvas =>
            canvas.Add(new StoreItemCustom(TallymanConfig.GetShopItemByID(PremiumPassManager.BundleItemId)!, _ => { }))),
        Exhibit.OnWall("store/weekend", "an offer that ends soon", canvas =>
        {
            BundleOffers.SetTimer(BundleOffers.Weekend, DateTimeWrapper.Now.AddHours(28));
            canvas.Add(new StoreItemBundle(TallymanConfig.GetShopItemByID(BundleOffers.Weekend)!, _ => { }));
        }),
    ];

    private static void ShowEnd(Thing canvas)
    {
        Preferences.Current = new();
        AdManager.Instance.SetMediationHelper(new LocalFilms());
        RewardVideoAds.Source = AdManager.Instance;
        var store = new StoreFront(foot: 0);
        canvas.Add(store);
        store.Thing.FindBelow<Scroll>()!.Offset = 5_000; // it springs back to the end
    }
}
