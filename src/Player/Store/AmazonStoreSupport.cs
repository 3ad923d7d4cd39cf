using VovUzorudid.Core;

namespace VovUzorudid.Store;

/// <summary>The Amazon store doesn't sell subscriptions themselves, but terms such as a month, each as an article of its own.</summary>
public static class AmazonStoreSupport
{
    /// <summary>Returns the article to pay for. For a subscription in the Amazon store this is its term, and otherwise the item itself.</summary>
    /// <exception cref="InvalidOperationException">The subscription has no term, or several.</exception>
    public static ShopItem GetChildShopItem(ShopItem item, IEnumerable<ShopItem> all)
    {
        if (!ApplicationUtil.IsAmazonStore || item.ProductType != ProductType.Subscription) return item;
        return GetChildProductIDs(item, all) is [var only] && all.First(child => child.ProductId == only) is var term
            ? term
            : throw new InvalidOperationException($"{item.Id} has to have exactly one term, but has {GetChildProductIDs(item, all).Count}.");
    }

    /// <summary>Returns the IDs of a subscription's terms in the payment store.</summary>
    public static IReadOnlyList<string> GetChildProductIDs(ShopItem parent, IEnumerable<ShopItem> all) =>
        [.. all.Where(child => child.ParentId == parent.Id).Select(child => child.ProductId)];
}
