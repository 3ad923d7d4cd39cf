namespace VovUzorudid.Store;

/// <summary>Where money changes hands. What was paid for stays with the store until the game confirms that the player has it.</summary>
public interface IPaymentStore
{
    /// <param name="paid">Hears of everything that is paid for and not confirmed: at once of what is left from earlier, and later whenever it happens.</param>
    void Open(Action<PaidPurchase> paid);

    /// <summary>As the player reads it.</summary>
    string PriceOf(ShopItem item);

    /// <summary>Ends when the player has decided; what he has paid for was reported before.</summary>
    Task<Reason> Buy(ShopItem item);

    void Confirm(string transactionId);
}

/// <param name="TransactionId">One for each payment, however often it is reported.</param>
/// <param name="ShopItemId">What was bought.</param>
public sealed record PaidPurchase(string TransactionId, string ShopItemId);
