namespace VovUzorudid.Store;

/// <summary>All articles that the store sells for money. The items that players can own are in <see cref="InventoryConfig"/>.</summary>
public static class TallymanConfig
{
    public static readonly IReadOnlyList<ShopItem> ShopItems =
    [
        Coins("coin70", 0.99m, 70),
        Coins("coin200", 2.99m, 200),
        Coins("coin420", 5.99m, 420),
        Coins("coin870", 11.99m, 870),
        Coins("coin1800", 22.99m, 1800),
        Coins("coin3800", 44.99m, 3800),

        // After the price: numbers of coins, hammers, green and blue rolling pins, swaps, striped fruits, bombs and rainbow fruits in a bundle.
        Bundle("fruitsbundle", "Fruit Bundle", 1.99m, 100, 1, 1, 1, 0, 1, 1, 1),
        Bundle("fruitsjambundle", "Fruit Jam Bundle", 5.49m, 330, 1, 1, 1, 1, 1, 1, 1),
        Bundle("fruitstartbundle", "Fruit Tart Bundle", 12.99m, 700, 3, 3, 3, 3, 3, 3, 3),
        Bundle("fruitsboxbundle", "Fruit Box Bundle", 19.99m, 1200, 5, 5, 5, 5, 5, 5, 5),
        Bundle("fruitsgardenbundle", "Fruit Garden Bundle", 39.99m, 2600, 12, 12, 12, 12, 12, 12, 12),
        Bundle("fruitspartybundle", "Fruit Party Bundle", 79.99m, 5500, 25, 25, 25, 25, 25, 25, 25),

        Bundle("beginnersbundle", "Beginner's Bundle", 0.99m, 145, 1, 1, 1, 2, 1, 1, 2),
        Bundle("weekendbundle", "Weekend Bundle", 4.99m, 550, 3, 3, 3, 3, 3, 3, 3),
        Bundle("dontgiveup1", "Don't Give Up!", 0.99m, 140, 1, 1, 1, 1, 1, 1, 1),
        Bundle("dontgiveupvol2", "Don't Give Up!", 3.99m, 350, 2, 2, 2, 2, 2, 2, 2),
        Bundle("hardlvbundle", "Hard Level Bundle", 1.99m, 200, 1, 1, 1, 1, 1, 1, 1),
        Bundle("levelclearbundle", "Level Clear Bundle", 7.99m, 1070, 3, 3, 3, 3, 3, 3, 3),

        Bundle("valentine1", "Valentine Bundle 1", 2.99m, 400, 2, 2, 2, 2, 2, 2, 2),
        Bundle("valentine2", "Valentine Bundle 2", 4.99m, 600, 4, 4, 4, 4, 4, 4, 4),
        Bundle("valentine3", "Valentine Bundle 3", 6.99m, 800, 6, 6, 6, 6, 6, 6, 6),
        Bundle("spring1", "Spring Bundle 1", 2.99m, 400, 2, 2, 2, 2, 2, 2, 3),
        Bundle("spring2", "Spring Bundle 2", 4.99m, 600, 4, 4, 4, 4, 4, 4, 4),
        Bundle("springbundle", "Big Spring Bundle", 6.99m, 800, 6, 6, 6, 6, 6, 6, 6), // not in the shop, but the game's makers can send it as a gift
        Bundle("holiday1", "Holiday Bundle 1", 2.99m, 430, 1, 1, 1, 1, 1, 1, 1),
        Bundle("holiday2", "Holiday Bundle 2", 3.99m, 580, 1, 1, 1, 1, 1, 1, 1),
        Bundle("holiday3", "Holiday Bundle 3", 4.99m, 750, 1, 1, 1, 2, 2, 2, 2),
        Bundle("holiday4", "Holiday Bundle 4", 5.99m, 810, 2, 2, 2, 2, 2, 2, 2),

        new(PiggyBankManager.ShopItemId, "Piggy Bank", 2.99m, Control(Items.PiggyBank)),
        new(PremiumPassManager.ShopItemId, "Golden Pass", 4.99m, Control(Items.GoldenPass)),
        new(PremiumPassManager.BundleItemId, "Golden Pass", 4.99m, Control(Items.GoldenPassBundle))
        {
            Description = "It opens all golden\nprizes of this pass.",
        },
        new(CrownProtection.ShopItemId, "Crown Protection", 0.99m, Control(Items.CrownProtection)),
    ];

    public static ShopItem PiggyBank => GetShopItemByID(PiggyBankManager.ShopItemId)!;

    public static ShopItem GoldenPass => GetShopItemByID(PremiumPassManager.ShopItemId)!;

    public static ShopItem? GetShopItemByID(string id) => ShopItems.FirstOrDefault(item => item.Id == id);

    /// <summary>Finds an article by its ID in the payment store.</summary>
    public static ShopItem? GetShopItemByProductID(string productId) => ShopItems.FirstOrDefault(item => item.ProductId == productId);

    private static ShopItem Coins(string id, decimal price, int count) => new(id, $"{count:N0} Coins", price, RewardInfo.Coin(count));

    private static ShopItem Bundle(
        string id, string name, decimal price, int coins, int hammers, int rows, int columns, int swaps, int lines, int bombs, int rainbows)
    {
        RewardInfo[] rewards =
        [
            RewardInfo.Coin(coins), RewardInfo.Hammer(hammers), RewardInfo.HoneyBrush(rows), RewardInfo.HoneyStick(columns),
            RewardInfo.Switcher(swaps), RewardInfo.Line(lines), RewardInfo.Bomb(bombs), RewardInfo.Rainbow(rainbows),
        ];
        return new(id, name, price, [.. rewards.Where(reward => reward.Count > 0)]);
    }

    private static RewardInfo Control(string itemId) => new(RewardType.COUNT, itemId, 1);
}
