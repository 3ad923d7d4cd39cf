namespace VovUzorudid.Store;

/// <summary>All that a wallet can hold.</summary>
public static class TallymanConfig
{
    public static readonly IReadOnlyList<InventoryItem> InventoryItems =
    [
        new("coin", "Coins"),
        new("heart", "Lives") { Count = 5 },
        new("hammer", "Hammer") { Count = 3 },
        new("swap", "Swap") { Count = 2 },
        new("hmissile", "Green Rolling Pin") { Count = 1 },
        new("vmissile", "Blue Rolling Pin") { Count = 1 },
        new("magic_wand", "Magic Wand"),
        new("liner", "Line Fruit"),
        new("bomb", "Bomb Fruit"),
        new("rainbow", "Rainbow Fruit"),
        new("dailyspin", "Spins"),
        new("gold_ticket", "Gold Tickets"),
        new("infinity_heart", "Unlimited Lives"),
        new("bonus_max_heart", "Six Lives"),
        new("heart_max_7", "Seven Lives"),
        new("piggybank_max_500", "Bigger Piggy Bank"),
        new("season_coin", "Holiday Coins"),
        new("newyear_coin_2023", "New Year Coins"),
        new("valentine_coin_2023", "Valentine Coins"),
        new("newspring_coin_2023", "Spring Coins"),

        // They are not kept: gaining one does something.
        new("level_control", "Level"),
        new("piggybank_control", "Piggy Bank"),
        new("premiumpass_status", "Premium Pass"),
        new("premiumpassbundle", "Premium Pass Bundle"),
    ];
}
