namespace VovUzorudid.Store;

/// <summary>How long an article lasts.</summary>
public enum ProductType
{
    /// <summary>It is used up, and can be bought again.</summary>
    Consumable = 0,

    /// <summary>It is bought once, and stays.</summary>
    NonConsumable = 1,

    /// <summary>It lasts as long as one pays.</summary>
    Subscription = 2,
}
