namespace Tarnwick;

/// <summary>What the player has brought in since he has the game, in the units in which it was paid.</summary>
public static partial class Platform
{
    public static int TotalPurchaseCount
    {
        get => Preferences.Current.GetInt("total_purchase_count");
        set => Remember.Set("total_purchase_count", value);
    }

    /// <summary>Each price counts as rounded.</summary>
    public static int TotalPurchaseAmount
    {
        get => Preferences.Current.GetInt("total_purchase_amount");
        set => Remember.Set("total_purchase_amount", value);
    }

    /// <summary>Purchases and ads together.</summary>
    public static float LTV
    {
        get => Preferences.Current.GetFloat("ltv");
        set => Remember.Set("ltv", value);
    }

    /// <summary>Videos that were watched for a reward.</summary>
    public static int IAARewardImp
    {
        get => Preferences.Current.GetInt("iaa_reward_imp");
        set => Remember.Set("iaa_reward_imp", value);
    }

    /// <summary>By ads of all kinds.</summary>
    public static float IAARevenue
    {
        get => Preferences.Current.GetFloat("iaa_revenue");
        set => Remember.Set("iaa_revenue", value);
    }

    public static float IAARewardRevenue
    {
        get => Preferences.Current.GetFloat("iaa_reward_revenue");
        set => Remember.Set("iaa_reward_revenue", value);
    }
}
