using HeartSystem;

namespace VovUzorudid.Store;

/// <summary>All that players can own, a row each, and all that the store sells for money.</summary>
public static class TallymanConfig
{
    public static readonly IReadOnlyList<InventoryItem> InventoryItems =
    [
        new(Items.Coin, "Coins") { Picture = "coin", UnitPrice = 0.02857f },
        new(Items.Heart, "Lives") { Picture = "heart", UnitPrice = 0.27f, Count = 5, GiveSingly = MailBox.AddSavedHeart, GiveMinutes = HeartManager.AddInfiniteHeartTime },
        Booster(Items.Hammer, "Hammer", "hammer", 0.94f, count: 3),
        Booster(Items.Switcher, "Swap", "swap", 0.94f, count: 2),
        Booster(Items.HoneyBrush, "Green Rolling Pin", "item_row", 1.7f, count: 1),
        Booster(Items.HoneyStick, "Blue Rolling Pin", "item_column", 1.7f, count: 1),
        Booster(Items.MagicWand, "Magic Wand", "item_wand", 1.89f),
        Booster(Items.Line, "Striped Fruit", "booster_line", 0.47f),
        Booster(Items.Bomb, "Bomb", "booster_bomb", 0.66f),
        Booster(Items.Rainbow, "Rainbow Fruit", "booster_rainbow", 0.85f),
        new(Items.Spin, "Spins") { Picture = "item_spin" },
        new(Items.GoldTicket, "Golden Tickets") { Picture = "item_gold_ticket" },
        new(Items.InfiniteHeart, "Unlimited Lives") { Picture = "item_hearts_endless", GiveMinutes = HeartManager.AddInfiniteHeartTime },
        new(Items.SixHearts, "Six Lives") { Picture = "item_heart_6", IsTime = true, GiveMinutes = minutes => HeartManager.AddBonusMaxHeartTime(TimeSpan.FromMinutes(minutes), 6) },
        new(Items.SevenHearts, "Seven Lives") { Picture = "item_heart_7", IsTime = true, GiveMinutes = minutes => HeartManager.AddBonusMaxHeartTime(TimeSpan.FromMinutes(minutes), 7) },
        new(Items.LargerPiggyBank, "Bigger Piggy Bank") { Picture = "piggy_bank", IsTime = true, GiveMinutes = PiggyBankManager.AddMax500Time },
        new(Items.HolidayCoin, "Holiday Coins") { Picture = "season_coin_holiday", UnitPrice = 0.031f },
        new(Items.NewYearCoin, "New Year Coins") { Picture = "season_coin_new_year", UnitPrice = 0.031f },
        new(Items.ValentineCoin, "Valentine Coins") { Picture = "season_coin_hearts" },
        new(Items.NewSpringCoin, "Spring Coins") { Picture = "season_coin_spring" },
        new(Items.MoreMoves, "More Moves"),

        // They are not kept: gaining one does something.
        new(Items.LevelControl, "Level") { Gained = level => LevelJournal.Current.ClearLevelUntil(level) },
        new(Items.PiggyBank, "Piggy Bank") { Gained = _ => PiggyBankManager.Open(PiggyBankManager.GetCoins()) },
        new(Items.FullPiggyBank, "Full Piggy Bank") { Picture = "piggy_bank", Gained = _ => PiggyBankManager.Open(PiggyBankManager.GetMaxCoin()) },
        new(Items.GoldenPass, "Golden Pass") { Picture = "pass_ticket", Gained = _ => PremiumPassManager.Unlock() },
        new(Items.GoldenPassBundle, "Golden Pass Bundle") { Picture = "pass_ticket", Gained = _ => PremiumPassManager.Unlock() },
        new(Items.CrownProtection, "Crown Protection") { Gained = _ => CrownProtection.Protect() },
    ];

    public static readonly IReadOnlyList<ShopItem> ShopItems =
    [
        Coins("coin70", 0.99m, 70),
        Coins("coin200", 2.99m, 200),
        Coins("coin420", 5.99m, 420),
        Coins("coin870", 11.99m, 870),
        Coins("coin1800", 22.99m, 1800),
        Coins("coin3800", 44.99m, 3800),

        // Coins, then hammers, green and blue rolling pins, swaps, line, bomb and rainbow fruits.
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
        Bundle("springbundle", "Big Spring Bundle", 6.99m, 800, 6, 6, 6, 6, 6, 6, 6), // lies on no shelf: the makers can hand it out
        Bundle("holiday1", "Holiday Bundle 1", 2.99m, 430, 1, 1, 1, 1, 1, 1, 1),
        Bundle("holiday2", "Holiday Bundle 2", 3.99m, 580, 1, 1, 1, 1, 1, 1, 1),
        Bundle("holiday3", "Holiday Bundle 3", 4.99m, 750, 1, 1, 1, 2, 2, 2, 2),
        Bundle("holiday4", "Holiday Bundle 4", 5.99m, 810, 2, 2, 2, 2, 2, 2, 2),

        new(PiggyBankManager.ShopItemId, "Piggy Bank", 2.99m, Control(Items.PiggyBank)),
        new(PremiumPassManager.ShopItemId, "Golden Pass", 4.99m, Control(Items.GoldenPass)),
        new(PremiumPassManager.BundleItemId, "Golden Pass", 4.99m, Control(Items.GoldenPassBundle)) { Description = "It opens all golden\nprizes of this pass." },
        new(CrownProtection.ShopItemId, "Crown Protection", 0.99m, Control(Items.CrownProtection)),
    ];

    /// <summary>Null for what nobody can own.</summary>
    public static InventoryItem? GetInventoryItemByID(string id) => InventoryItems.FirstOrDefault(item => item.Id == id);

    /// <summary>Null where nothing of that name is sold.</summary>
    public static ShopItem? GetShopItemByID(string id) => ShopItems.FirstOrDefault(item => item.Id == id);

    /// <summary>By the name that the payment store has for it.</summary>
    public static ShopItem? GetShopItemByProductID(string productId) => ShopItems.FirstOrDefault(item => item.ProductId == productId);

    private static InventoryItem Booster(string id, string name, string picture, float price, int count = 0) =>
        new(id, name) { Picture = picture, UnitPrice = price, Count = count, GiveMinutes = minutes => BoosterInfo.Of(id)!.AddInfiniteTime(minutes) };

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
