using VovUzorudid.AnalyticsBase;

namespace Tarnwick;

/// <summary>Total revenue from this player, in dollars.</summary>
public static partial class Platform
{
    private const string PurchaseCountKey = "total_purchase_count";
    private const string PurchaseAmountKey = "total_purchase_amount";
    private const string AllKey = "ltv";
    private const string AdsKey = "iaa_revenue";
    private const string RewardedAdsKey = "iaa_reward_revenue";
    private const string RewardedAdCountKey = "iaa_reward_imp";

    public static int TotalPurchaseCount
    {
        get => Preferences.Current.GetInt(PurchaseCountKey);
        set => PreferenceSaver.Set(PurchaseCountKey, value);
    }

    public static int TotalPurchaseAmount
    {
        get => Preferences.Current.GetInt(PurchaseAmountKey);
        set => PreferenceSaver.Set(PurchaseAmountKey, value);
    }

    /// <summary>Total revenue from the player's purchases and from ads.</summary>
    public static float LTV
    {
        get => Preferences.Current.GetFloat(AllKey);
        set => PreferenceSaver.Set(AllKey, value);
    }

    /// <summary>Revenue from all ads.</summary>
    public static float IAARevenue
    {
        get => Preferences.Current.GetFloat(AdsKey);
        set => PreferenceSaver.Set(AdsKey, value);
    }

    /// <summary>Revenue from rewarded video ads.</summary>
    public static float IAARewardRevenue
    {
        get => Preferences.Current.GetFloat(RewardedAdsKey);
        set => PreferenceSaver.Set(RewardedAdsKey, value);
    }

    public static int IAARewardImp
    {
        get => Preferences.Current.GetInt(RewardedAdCountKey);
        set => PreferenceSaver.Set(RewardedAdCountKey, value);
    }

    /// <param name="price">Price in dollars. The totals count it rounded to whole dollars.</param>
    public static void AddPurchase(decimal price)
    {
        var amount = (int)Math.Round(price);
        TotalPurchaseCount++;
        TotalPurchaseAmount += amount;
        LTV += amount;
        ActionEventManager.GetActionEvent(Constants.AEO_Events.PURCHASE)?.AddPrice((float)price);
    }

    public static void AddAd(float revenue, bool isRewarded)
    {
        LTV += revenue;
        IAARevenue += revenue;
        if (!isRewarded) return;
        IAARewardRevenue += revenue;
        IAARewardImp++;
    }
}
