namespace VovUzorudid.Store;

/// <summary>Where money changes hands. What was paid for stays with the store until the game confirms that the player has it.</summary>
public interface IPaymentStore
{
    /// <param name="paid">Hears of everything that is paid for and not confirmed: at once of what is left from earlier, and later whenever it happens.</param>
    /// <returns>None when the store is there. Otherwise it is asked again when the player wants to buy something.</returns>
    Task<Reason> Open(Action<PaidPurchase> paid);

    StorePrice PriceOf(ShopItem item);

    /// <summary>Ends when the player has decided; what he has paid for was reported before.</summary>
    Task<Reason> Buy(ShopItem item);

    void Confirm(string transactionId);
}

/// <param name="TransactionId">One for each payment, however often it is reported.</param>
/// <param name="ShopItemId">What was bought.</param>
public sealed record PaidPurchase(string TransactionId, string ShopItemId);

/// <param name="Currency">Its code.</param>
/// <param name="Text">As players of that country write it.</param>
/// <param name="Amount">The number alone.</param>
public readonly record struct StorePrice(string Currency, string Text, decimal Amount)
{
    /// <summary>Whose signs everybody can read.</summary>
    private static readonly HashSet<string> Known =
        ["USD", "CAD", "AUD", "JPY", "EUR", "GBP", "KRW", "RUB", "BRL", "MXN", "CNY", "TWD", "HKD", "INR", "EGP", "TRY"];

    public override string ToString() => Known.Contains(Currency) ? Text : $"{Currency} {Amount}";
}
