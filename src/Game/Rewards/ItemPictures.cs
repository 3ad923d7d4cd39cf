namespace Custom;

/// <summary>The pictures of all items that a player can own.</summary>
public static class ItemPictures
{
    /// <summary>Whether the item has a picture. False for items that are never shown.</summary>
    public static bool Has(string itemId) => Find(itemId) is not null;

    public static string Of(string itemId) => Find(itemId) ?? throw new ArgumentException($"{itemId} has no picture.");

    public static string Of(RewardInfo reward) => reward switch
    {
        { Type: RewardType.TIME, ItemId: Items.Heart } => Of(Items.InfiniteHeart),
        { ItemId: Items.Coin, Count: > 1 } => "item_coins_small",
        _ => Of(reward.ItemId),
    };

    private static string? Find(string itemId) => InventoryConfig.GetInventoryItemByID(itemId)?.Picture;
}
