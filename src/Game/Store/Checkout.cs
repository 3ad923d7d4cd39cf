using Tarnwick.Promotion;
using VelModule.CommonLog;

namespace Custom;

/// <summary>Where articles of the store are bought. What is in them flies to the player from where he has seen it.</summary>
public static class Checkout
{
    private const string OnMap = "LevelPage_StorePopup"; // where the shop is a page
    private const float CalmSeconds = 50; // without adverts, for who thinks about it

    /// <summary>True when the player has the goods. When something went wrong he is told.</summary>
    /// <param name="item">What is bought.</param>
    /// <param name="contents">What shows its rewards, one each.</param>
    public static async Task<bool> BuyItem(ShopItem item, IReadOnlyList<Thing> contents)
    {
        Vector2[] places = [.. contents.Select(thing => thing.WorldPosition)]; // before the store is filled anew
        if (!await Pay(item)) return false;
        if ((item.ForCoins is not null ? Season.Current : SeasonShelf.SeasonOf(item)) is { } season) await SeasonChest.Open(season, item.Rewards);
        else await CurrencyOverlay.Instance.Gain(item.Rewards, places);
        return true;
    }

    /// <summary>Pays for an article that shows by itself what the player has got.</summary>
    public static Task<bool> Pay(ShopItem item) =>
        item.ForCoins is { } sale ? Task.FromResult(Till.TryToBuy(sale)) : ChanceInfoLogger.Current.Choose(Classification.IAP, item.Id, TryToPay(item));

    private static async Task<ErrorReason> TryToPay(ShopItem item)
    {
        AdManager.Instance.SkipInterstitial(CalmSeconds);
        var reason = item.IsCashPrice
            ? (await Tallyman.Purchase(item.Id, PopupManager.CurrentPopup?.GetName() ?? OnMap)).Reason
            : SeasonShelf.TryTake(item) ? Reason.None : Reason.InvalidProductId;
        if (reason is not (Reason.None or Reason.UserCancelled)) Explain(reason).Show().Forget();
        return reason == Reason.None ? ErrorReason.Ok : new(false, $"{reason}");
    }

    // Only who knows it may say that nothing was paid.
    private static Notice Explain(Reason reason) => reason switch
    {
        Reason.NetworkNotReachable => Notices.NoConnection,
        Reason.Unknown or Reason.ExistingPurchasePending or Reason.DuplicateTransaction => Notices.BuyLater,
        _ => Notices.BuyFail,
    };
}
