namespace Coppermere.Player;

/// <summary>Something that the player can win, find or buy.</summary>
/// <param name="Type">What the count means.</param>
/// <param name="ItemId">In the wallet.</param>
/// <param name="Count">Things or minutes.</param>
public record RewardInfo(RewardType Type, string ItemId, int Count)
{
    public static RewardInfo Coin(int count) => Of("coin", count);

    public static RewardInfo HolidayCoin(int count) => Of("season_coin", count);

    public static RewardInfo NewYearCoin(int count) => Of("newyear_coin_2023", count);

    public static RewardInfo ValentineCoin(int count) => Of("valentine_coin_2023", count);

    public static RewardInfo NewSpringCoin(int count) => Of("newspring_coin_2023", count);

    public static RewardInfo Hammer(int count) => Of("hammer", count);

    public static RewardInfo Line(int count) => Of("liner", count);

    public static RewardInfo Bomb(int count) => Of("bomb", count);

    public static RewardInfo Rainbow(int count) => Of("rainbow", count);

    public static RewardInfo HoneyStick(int count) => Of("vmissile", count);

    public static RewardInfo HoneyBrush(int count) => Of("hmissile", count);

    public static RewardInfo MagicWand(int count) => Of("magic_wand", count);

    public static RewardInfo Switcher(int count) => Of("swap", count);

    public static RewardInfo InfiniteHeart(int minutes) => new(RewardType.TIME, "infinity_heart", minutes);

    private static RewardInfo Of(string itemId, int count) => new(RewardType.COUNT, itemId, count);
}
