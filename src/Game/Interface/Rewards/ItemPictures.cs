namespace Custom;

/// <summary>What the things look like that a player can own.</summary>
public static class ItemPictures
{
    private static readonly Dictionary<string, string> Names = new()
    {
        ["coin"] = "coin",
        ["heart"] = "heart",
        ["infinity_heart"] = "item_hearts_endless",
        ["bonus_max_heart"] = "item_heart_more",
        ["heart_max_7"] = "item_heart_more",
        ["hammer"] = "hammer",
        ["swap"] = "swap",
        ["hmissile"] = "item_row",
        ["vmissile"] = "item_column",
        ["magic_wand"] = "item_wand",
        ["liner"] = "booster_line",
        ["bomb"] = "booster_bomb",
        ["rainbow"] = "booster_rainbow",
        ["dailyspin"] = "item_spin",
        ["gold_ticket"] = "item_gold_ticket",
        ["piggybank_max_500"] = "piggy_bank",
        ["piggybank_control"] = "piggy_bank",
        ["premiumpass_status"] = "pass_ticket",
        ["premiumpassbundle"] = "pass_ticket",
        ["season_coin"] = "season_coin_holiday",
        ["newyear_coin_2023"] = "season_coin_new_year",
        ["valentine_coin_2023"] = "season_coin_hearts",
        ["newspring_coin_2023"] = "season_coin_spring",
    };

    /// <summary>False for what does something instead of being kept.</summary>
    public static bool Has(string itemId) => Names.ContainsKey(itemId);

    public static string Of(string itemId) => Names[itemId];

    public static string Of(RewardInfo reward) => reward switch
    {
        { Type: RewardType.TIME, ItemId: "heart" } => Of("infinity_heart"),
        { ItemId: "coin", Count: > 1 } => "item_coins_small",
        _ => Of(reward.ItemId),
    };
}
