namespace VovUzorudid.Store;

public static class InventoryConfig
{
    public static readonly IReadOnlyList<InventoryItem> InventoryItems =
    [
        new(Items.Coin, "Coins") { Picture = "coin", UnitPrice = 0.02857f },
        new(Items.Heart, "Lives") { Picture = "heart", UnitPrice = 0.27f, Count = 5 },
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
        new(Items.InfiniteHeart, "Unlimited Lives") { Picture = "item_hearts_endless" },
        new(Items.SixHearts, "Six Lives") { Picture = "item_heart_6", IsTime = true },
        new(Items.SevenHearts, "Seven Lives") { Picture = "item_heart_7", IsTime = true },
        new(Items.LargerPiggyBank, "Bigger Piggy Bank") { Picture = "piggy_bank", IsTime = true },
        new(Items.HolidayCoin, "Holiday Coins") { Picture = "season_coin_holiday", UnitPrice = 0.031f },
        new(Items.NewYearCoin, "New Year Coins") { Picture = "season_coin_new_year", UnitPrice = 0.031f },
        new(Items.ValentineCoin, "Valentine Coins") { Picture = "season_coin_hearts" },
        new(Items.NewSpringCoin, "Spring Coins") { Picture = "season_coin_spring" },
        new(Items.MoreMoves, "More Moves"),
        new(Items.LevelControl, "Level") { Hidden = true },
        new(Items.PiggyBank, "Piggy Bank") { Hidden = true },
        new(Items.FullPiggyBank, "Full Piggy Bank") { Picture = "piggy_bank", Hidden = true },
        new(Items.GoldenPass, "Golden Pass") { Picture = "pass_ticket", Hidden = true },
        new(Items.GoldenPassBundle, "Golden Pass Bundle") { Picture = "pass_ticket", Hidden = true },
        new(Items.CrownProtection, "Crown Protection") { Hidden = true },
    ];

    /// <summary>Effects of gaining an item, by its ID. Items without an effect are only counted. <see cref="PlayerParts"/> defines the effects.</summary>
    public static IReadOnlyDictionary<string, GainEffect> Effects
    {
        get => field ?? throw new InvalidOperationException("PlayerParts.Connect has to be called first.");
        internal set;
    }

    public static InventoryItem? GetInventoryItemByID(string id) => InventoryItems.FirstOrDefault(item => item.Id == id);

    private static InventoryItem Booster(string id, string name, string picture, float price, int count = 0) =>
        new(id, name) { Picture = picture, UnitPrice = price, Count = count };
}
