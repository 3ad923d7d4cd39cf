using VovUzorudid.Store;

namespace Coppermere.Player;

/// <param name="Count">Number of items or minutes, depending on the type.</param>
public record RewardInfo(RewardType Type, string ItemId, int Count)
{
    /// <summary>The count is in minutes.</summary>
    public bool IsTime => Type == RewardType.TIME || InventoryConfig.GetInventoryItemByID(ItemId) is { IsTime: true };

    public static RewardInfo Coin(int count) => Of(Items.Coin, count);

    public static RewardInfo HolidayCoin(int count) => Of(Items.HolidayCoin, count);

    public static RewardInfo NewYearCoin(int count) => Of(Items.NewYearCoin, count);

    public static RewardInfo ValentineCoin(int count) => Of(Items.ValentineCoin, count);

    public static RewardInfo NewSpringCoin(int count) => Of(Items.NewSpringCoin, count);

    public static RewardInfo Hammer(int count) => Of(Items.Hammer, count);

    public static RewardInfo Line(int count) => Of(Items.Line, count);

    public static RewardInfo Bomb(int count) => Of(Items.Bomb, count);

    public static RewardInfo Rainbow(int count) => Of(Items.Rainbow, count);

    public static RewardInfo HoneyStick(int count) => Of(Items.HoneyStick, count);

    public static RewardInfo HoneyBrush(int count) => Of(Items.HoneyBrush, count);

    public static RewardInfo MagicWand(int count) => Of(Items.MagicWand, count);

    public static RewardInfo Switcher(int count) => Of(Items.Switcher, count);

    public static RewardInfo InfiniteHeart(int minutes) => new(RewardType.TIME, Items.InfiniteHeart, minutes);

    private static RewardInfo Of(string itemId, int count) => new(RewardType.COUNT, itemId, count);
}
