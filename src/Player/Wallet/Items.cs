namespace VovUzorudid.Store;

/// <summary>IDs of all items that players can own, as they are stored. Their details are in <see cref="InventoryConfig.InventoryItems"/>.</summary>
public static class Items
{
    public const string Coin = "coin";
    public const string Heart = "heart";

    // Boosters for use in a level.
    public const string Hammer = "hammer";
    public const string Switcher = "swap";
    public const string HoneyBrush = "hmissile";
    public const string HoneyStick = "vmissile";
    public const string MagicWand = "magic_wand";

    // Boosters for the start of a level.
    public const string Line = "liner";
    public const string Bomb = "bomb";
    public const string Rainbow = "rainbow";

    public const string Spin = "dailyspin";
    public const string GoldTicket = "gold_ticket";

    // Temporary benefits, counted in minutes.
    public const string InfiniteHeart = "infinity_heart";
    public const string SixHearts = "bonus_max_heart";
    public const string SevenHearts = "heart_max_7";
    public const string LargerPiggyBank = "piggybank_max_500";

    // Coins of the seasons.
    public const string HolidayCoin = "season_coin";
    public const string NewYearCoin = "newyear_coin_2023";
    public const string ValentineCoin = "valentine_coin_2023";
    public const string NewSpringCoin = "newspring_coin_2023";

    /// <summary>Only sold in very early versions.</summary>
    public const string MoreMoves = "timer_or_move";

    // Items that only have an effect when the player receives them.
    public const string LevelControl = "level_control";
    public const string PiggyBank = "piggybank";
    public const string FullPiggyBank = "piggybank_control";
    public const string GoldenPass = "premiumpass_status";
    public const string GoldenPassBundle = "premiumpassbundle";
    public const string CrownProtection = "protectscrown";
}
