namespace Custom;

/// <summary>Where articles of the store are bought. What is in them flies to the player from where he has seen it.</summary>
public static class Checkout
{
    /// <summary>True when the player has the goods. When something went wrong he is told.</summary>
    /// <param name="item">Is bought.</param>
    /// <param name="contents">What shows its rewards, one each.</param>
    public static async Task<bool> Buy(ShopItem item, IReadOnlyList<Thing> contents)
    {
        Vector2[] places = [.. contents.Select(thing => thing.WorldPosition)]; // before the store is filled anew
        var reason = item.Price > 0 ? (await Tallyman.Purchase(item.Id)).Reason : SeasonShelf.TryTake(item) ? Reason.None : Reason.InvalidProductId;
        if (reason == Reason.None) await CurrencyOverlay.Instance.Gain(item.Rewards, places);
        else if (reason != Reason.UserCancelled) Notice.BuyFail.Kind.Show(null).Forget();
        return reason == Reason.None;
    }
}
