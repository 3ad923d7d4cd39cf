namespace VovUzorudid.Store;

/// <summary>All that players can own, by the names under which it is stored. What each is stands in <see cref="InventoryConfig.InventoryItems"/>.</summary>
public static class Items
{
    public const string Coin = "coin";
    public const string Heart = "heart";

    // Tools, with which one takes hold of the board.
    public const string Hammer = "hammer";
    public const string Switcher = "swap";
    public const string HoneyBrush = "hmissile";
    public const string HoneyStick = "vmissile";
    public const string MagicWand = "magic_wand";

    // Fruits with which a level starts.
    public const string Line = "liner";
    public const string Bomb = "bomb";
    public const string Rainbow = "rainbow";

    public const string Spin = "dailyspin";
    public const string GoldTicket = "gold_ticket";

    // For some minutes.
    public const string InfiniteHeart = "infinity_heart";
    public const string SixHearts = "bonus_max_heart";
    public const string SevenHearts = "heart_max_7";
    public const string LargerPiggyBank = "piggybank_max_500";

    // Of the seasons.
    public const string HolidayCoin = "season_coin";
    public const string NewYearCoin = "newyear_coin_2023";
    public const string ValentineCoin = "valentine_coin_2023";
    public const string NewSpringCoin = "newspring_coin_2023";

    /// <summary>Very early versions sold it.</summary>
    public const string MoreMoves = "timer_or_move";

    // They are not kept: gaining one does something.
    public const string LevelControl = "level_control";
    public const string PiggyBank = "piggybank";
    public const string FullPiggyBank = "piggybank_control";
    public const string GoldenPass = "premiumpass_status";
    public const string GoldenPassBundle = "premiumpassbundle";
    public const string CrownProtection = "protectscrown";
}
