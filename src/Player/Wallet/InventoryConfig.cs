using HeartSystem;

namespace VovUzorudid.Store;

/// <summary>All that players can own, a row each.</summary>
public static class InventoryConfig
{
    public static readonly IReadOnlyList<InventoryItem> InventoryItems =
    [
        new(Items.Coin, "Coins") { Picture = "coin", UnitPrice = 0.02857f },
        new(Items.Heart, "Lives")
        {
            Picture = "heart", UnitPrice = 0.27f, Count = 5, GiveSingly = MailBox.AddSavedHeart, GiveMinutes = HeartManager.AddInfiniteHeartTime,
        },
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
        MoreHearts(Items.SixHearts, "Six Lives", 6),
        MoreHearts(Items.SevenHearts, "Seven Lives", 7),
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

    /// <summary>Null for what nobody can own.</summary>
    public static InventoryItem? GetInventoryItemByID(string id) => InventoryItems.FirstOrDefault(item => item.Id == id);

    private static InventoryItem MoreHearts(string id, string name, int max) => new(id, name)
    {
        Picture = $"item_heart_{max}", IsTime = true, GiveMinutes = minutes => HeartManager.AddBonusMaxHeartTime(TimeSpan.FromMinutes(minutes), max),
    };

    private static InventoryItem Booster(string id, string name, string picture, float price, int count = 0) =>
        new(id, name) { Picture = picture, UnitPrice = price, Count = count, GiveMinutes = minutes => BoosterInfo.Of(id)!.AddInfiniteTime(minutes) };
}
