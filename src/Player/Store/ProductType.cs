namespace VovUzorudid.Store;

/// <summary>How long an article lasts.</summary>
public enum ProductType
{
    /// <summary>It is used up, and can be bought again.</summary>
    Consumable = 0,

    /// <summary>For ever.</summary>
    NonConsumable = 1,

    /// <summary>As long as one pays.</summary>
    Subscription = 2,
}
