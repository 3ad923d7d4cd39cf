namespace VovUzorudid.Store;

/// <summary>Articles that the store offers today, in their order.</summary>
public static class StoreShelf
{
    /// <summary>Bundles that aren't always available come first.</summary>
    public static IReadOnlyList<ShopItem> Bundles =>
    [
        .. SeasonCoinBundle.Current is { } bundle ? [bundle] : Array.Empty<ShopItem>(),
        .. SeasonShelf.InStore,
        .. Items(BundleOffers.Beginner).Where(bundle => Tallyman.CountPurchases(bundle.Id) == 0),
        .. Items(BundleOffers.Weekend).Where(_ => BundleOffers.IsWeekend && PlayerInfo.HasCleared(BundleOffers.BeginnerLevel)),
        .. ByPrice(Items("fruitsbundle", "fruitsjambundle", "fruitstartbundle", "fruitsboxbundle", "fruitsgardenbundle", "fruitspartybundle")),
    ];

    /// <summary>The premium pass as an article. Null if there is none at the moment, or if the player has it already.</summary>
    public static ShopItem? Pass =>
        PremiumPassManager.Instance.IsOpen && !PremiumPassManager.IsPremium ? Items(PremiumPassManager.BundleItemId).FirstOrDefault() : null;

    public static IReadOnlyList<ShopItem> CoinPacks => [.. ByPrice(Items("coin70", "coin200", "coin420", "coin870", "coin1800", "coin3800"))];

    /// <summary>Whether the store offers the item now. A store that was already open when another saved game was loaded may still show it.</summary>
    public static bool IsOffered(ShopItem item) => Bundles.Append(Pass).Concat(CoinPacks).Any(offer => offer?.Id == item.Id);

    /// <summary>Whether players can buy the item only once, or once a year.</summary>
    public static bool IsOnlyOneChance(ShopItem item) => item.Id == BundleOffers.Beginner || SeasonShelf.SeasonOf(item) is not null;

    private static IEnumerable<ShopItem> Items(params string[] ids) => ids.Select(id => TallymanConfig.GetShopItemByID(id)!).Where(item => item.IsSellable);

    // Cheap articles come first for players who have never bought anything, and expensive ones for all others.
    private static IEnumerable<ShopItem> ByPrice(IEnumerable<ShopItem> items) =>
        Tallyman.IsRich ? items.OrderByDescending(item => item.Price) : items.OrderBy(item => item.Price);
}
