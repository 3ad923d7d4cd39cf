using VovUzorudid.Core;

namespace VovUzorudid.Store;

/// <summary>The Amazon store sells the terms of a subscription, each as an article of its own, and not the subscription itself.</summary>
public static class AmazonStoreSupport
{
    /// <summary>What has to be paid for who wants an article: mostly that itself.</summary>
    /// <param name="item">What the player wants to buy.</param>
    /// <param name="all">Among which its terms are.</param>
    /// <exception cref="InvalidOperationException">It has no term, or several.</exception>
    public static ShopItem GetChildShopItem(ShopItem item, IEnumerable<ShopItem> all)
    {
        if (!ApplicationUtil.IsAmazonStore || item.ProductType != ProductType.Subscription) return item;
        return GetChildProductIDs(item, all) is [var only] && all.First(one => one.ProductId == only) is var term
            ? term
            : throw new InvalidOperationException($"There is not one term of {item.Id} that could be paid for, but {GetChildProductIDs(item, all).Count}.");
    }

    /// <summary>The payment store's own names for its terms.</summary>
    public static IReadOnlyList<string> GetChildProductIDs(ShopItem parent, IEnumerable<ShopItem> all) =>
        [.. all.Where(one => one.ParentId == parent.Id).Select(one => one.ProductId)];
}
