namespace Tarnwick;

/// <summary>What the player has brought in since he has the game, in the units in which it was paid.</summary>
public static partial class Platform
{
    private const string PurchaseCountKey = "total_purchase_count";
    private const string PurchaseAmountKey = "total_purchase_amount";
    private const string AllKey = "ltv";
    private const string AdsKey = "iaa_revenue";
    private const string RewardedAdsKey = "iaa_reward_revenue";
    private const string RewardedAdCountKey = "iaa_reward_imp";

    public static int TotalPurchaseCount => Preferences.Current.GetInt(PurchaseCountKey);

    public static int TotalPurchaseAmount => Preferences.Current.GetInt(PurchaseAmountKey);

    /// <summary>Purchases and ads together.</summary>
    public static float LTV => Preferences.Current.GetFloat(AllKey);

    /// <summary>By ads of all kinds.</summary>
    public static float IAARevenue => Preferences.Current.GetFloat(AdsKey);

    /// <summary>By those that were watched for a reward.</summary>
    public static float IAARewardRevenue => Preferences.Current.GetFloat(RewardedAdsKey);

    public static int IAARewardImp => Preferences.Current.GetInt(RewardedAdCountKey);

    /// <param name="price">Counts as rounded.</param>
    public static void AddPurchase(decimal price)
    {
        var amount = (int)Math.Round(price);
        Remember.Set(PurchaseCountKey, TotalPurchaseCount + 1);
        Remember.Set(PurchaseAmountKey, TotalPurchaseAmount + amount);
        Remember.Set(AllKey, LTV + amount);
    }

    public static void AddAd(float revenue, bool isRewarded)
    {
        Remember.Set(AllKey, LTV + revenue);
        Remember.Set(AdsKey, IAARevenue + revenue);
        if (!isRewarded) return;
        Remember.Set(RewardedAdsKey, IAARewardRevenue + revenue);
        Remember.Set(RewardedAdCountKey, IAARewardImp + 1);
    }
}
