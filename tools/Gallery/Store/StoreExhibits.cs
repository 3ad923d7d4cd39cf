using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Store;

/// <summary>What is sold for money, and how.</summary>
internal static class StoreExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(StorePopup.Kind, "a new player sees small offers first", null, before: () => Wallet.Gain("coin", 2_450, "gallery")),
        PopupExhibits.Open(PurchasePopup.Kind, "nothing is charged, and it says so", new("Fruits Party Bundle", "$79.99")),
        .. StoreItemInfo.Bundles.Select(bundle => PopupExhibits.Open(BundlePopup.Kind, "one bundle for money", bundle.ItemId, bundle.ItemId)),
        PopupExhibits.Open(BundlePopup.Kind, "it stands for three hours", LevelClearBundle.BundleId, "level-150", () => LevelClearBundle.TryToActivate(150)),
        PopupExhibits.Open(EventStorePopup.Kind, "bundles that open each other, in the spring of 2023", null, before: () => TravelTo(new(2023, 3, 1))),
        Exhibit.OnWall("store/end", "the coin packs at the end of the list", ShowEnd, seconds: 2),
        Exhibit.OnWall("store/weekend", "an offer that ends soon", canvas =>
        {
            BundleOffers.SetTimer(BundleOffers.Weekend, DateTimeWrapper.Now.AddHours(28));
            canvas.Add(new StoreItemBundle(TallymanConfig.GetShopItemByID(BundleOffers.Weekend)!, _ => { }));
        }),
    ];

    private static void TravelTo(DateTime date) => GameLoop.Current.The<DeviceClock>().TimeDiff = (long)(date - DateTimeWrapper.Now).TotalSeconds;

    private static void ShowEnd(Thing canvas)
    {
        Preferences.Current = new();
        RewardVideoAds.Source = new LocalFilms();
        var store = new StoreFront(foot: 0);
        canvas.Add(store);
        store.Thing.FindBelow<Scroll>()!.Offset = 5_000; // it springs back to the end
    }
}
