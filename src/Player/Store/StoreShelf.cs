namespace VovUzorudid.Store;

/// <summary>What the store offers today, in its order.</summary>
public static class StoreShelf
{
    /// <summary>First those that one can't always have.</summary>
    public static IReadOnlyList<ShopItem> Bundles =>
    [
        .. SeasonCoinBundle.Current is { } bundle ? [bundle] : Array.Empty<ShopItem>(),
        .. SeasonShelf.InStore,
        .. Items(BundleOffers.Beginner).Where(bundle => Tallyman.CountPurchases(bundle.Id) == 0),
        .. Items(BundleOffers.Weekend).Where(_ => BundleOffers.IsWeekend && PlayerInfo.HasCleared(BundleOffers.BeginnerLevel)),
        .. ByPrice(Items("fruitsbundle", "fruitsjambundle", "fruitstartbundle", "fruitsboxbundle", "fruitsgardenbundle", "fruitspartybundle")),
    ];

    /// <summary>The golden prizes of the pass; null when there is no pass, or they are the player's.</summary>
    public static ShopItem? Pass =>
        PremiumPassManager.Instance.IsOpen && !PremiumPassManager.IsPremium ? Items(PremiumPassManager.BundleItemId).FirstOrDefault() : null;

    public static IReadOnlyList<ShopItem> CoinPacks => [.. ByPrice(Items("coin70", "coin200", "coin420", "coin870", "coin1800", "coin3800"))];

    /// <summary>Who has bought it doesn't find it again, or only in the next year.</summary>
    public static bool IsOnlyOneChance(ShopItem item) => item.Id == BundleOffers.Beginner || SeasonShelf.SeasonOf(item) is not null;

    private static IEnumerable<ShopItem> Items(params string[] ids) => ids.Select(id => TallymanConfig.GetShopItemByID(id)!).Where(item => item.IsSellable);

    // Small offers first for who has never bought anything, large ones for all others.
    private static IEnumerable<ShopItem> ByPrice(IEnumerable<ShopItem> items) =>
        Tallyman.IsRich ? items.OrderByDescending(item => item.Price) : items.OrderBy(item => item.Price);
}
