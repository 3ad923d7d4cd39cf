using Tarnwick.Promotion;
using VelModule.CommonLog;

namespace Custom;

/// <summary>Buys articles of the store. The contents fly to the player from where they were shown.</summary>
public static class Checkout
{
    private const string OnMap = "LevelPage_StorePopup"; // where the player bought something, for analytics: on the shop page beside the map
    private const float BreakSeconds = 50; // seconds without automatic ads after a click on a price, because an ad would interrupt the purchase

    /// <summary>Returns true if the player has received the article. Tells the player if something went wrong.</summary>
    /// <param name="contents">Things that show the rewards, one for each. The rewards fly to the player from there.</param>
    public static async Task<bool> BuyItem(ShopItem item, IReadOnlyList<Thing> contents)
    {
        Vector2[] places = [.. contents.Select(thing => thing.WorldPosition)]; // remembered before the purchase, which rebuilds the store
        if (!await Pay(item)) return false;
        if ((item.ForCoins is not null ? Season.Current : SeasonShelf.SeasonOf(item)) is { } season) await SeasonChest.Open(season, item.Rewards);
        else await CurrencyOverlay.Instance.Gain(item.Rewards, places);
        return true;
    }

    /// <summary>Pays for an article whose contents are shown by the caller.</summary>
    public static Task<bool> Pay(ShopItem item) =>
        item.ForCoins is { } sale ? Task.FromResult(CoinCheckout.TryToBuy(sale)) : ChanceInfoLogger.Current.Choose(Classification.IAP, item.Id, TryToPay(item));

    private static async Task<ErrorReason> TryToPay(ShopItem item)
    {
        AdManager.Instance.SkipInterstitial(BreakSeconds);
        var reason = item.IsCashPrice
            ? (await Tallyman.Purchase(item.Id, PopupManager.CurrentPopup?.GetName() ?? OnMap)).Reason
            : SeasonShelf.TryTake(item) ? Reason.None : Reason.InvalidProductId;
        if (reason is not (Reason.None or Reason.UserCancelled)) Explain(reason).Show().Forget();
        return reason == Reason.None ? ErrorReason.Ok : new(false, $"{reason}");
    }

    // Chooses the message for a failed purchase. It says that nothing was paid only if that is certain.
    private static Notice Explain(Reason reason) => reason switch
    {
        Reason.NetworkNotReachable => Notices.NoConnection,
        Reason.Unknown or Reason.ExistingPurchasePending or Reason.DuplicateTransaction => Notices.PurchasePending,
        _ => Notices.BuyFail,
    };
}
