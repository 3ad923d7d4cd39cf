namespace VovUzorudid.Store;

/// <summary>Shows the player what he is about to buy.</summary>
public interface IPurchaseSheet
{
    /// <summary>None when he agrees.</summary>
    Task<Reason> Ask(ShopItem item, string price);
}
