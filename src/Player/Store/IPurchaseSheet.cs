namespace VovUzorudid.Store;

/// <summary>Dialog in which the player confirms a purchase.</summary>
public interface IPurchaseSheet
{
    /// <summary>Returns <see cref="Reason.None"/> if the player agrees.</summary>
    Task<Reason> Ask(ShopItem item, string price);
}
