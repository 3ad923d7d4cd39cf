namespace VovUzorudid.Store;

/// <summary>A store that takes real money. It keeps a payment open until the game confirms that the player has the goods.</summary>
public interface IPaymentStore
{
    /// <param name="paid">Called for each payment that isn't confirmed: at once for earlier payments, and later for each new payment.</param>
    /// <returns><see cref="Reason.None"/> if the store is available. Otherwise the next purchase tries again.</returns>
    Task<Reason> Open(Action<PaidPurchase> paid);

    StorePrice PriceOf(ShopItem item);

    /// <summary>Completes when the player has decided. If the player pays, the callback of <see cref="Open"/> is called before that.</summary>
    Task<Reason> Buy(ShopItem item);

    void Confirm(string transactionId);
}

/// <param name="TransactionId">Unique for each payment, even if it is reported several times.</param>
public sealed record PaidPurchase(string TransactionId, string ShopItemId);

/// <param name="Currency">Three-letter code.</param>
/// <param name="Text">The price in the format of the player's country.</param>
public readonly record struct StorePrice(string Currency, string Text, decimal Amount)
{
    /// <summary>Currencies with well-known symbols. Prices in other currencies are shown with the code.</summary>
    private static readonly HashSet<string> WellKnown =
        ["USD", "CAD", "AUD", "JPY", "EUR", "GBP", "KRW", "RUB", "BRL", "MXN", "CNY", "TWD", "HKD", "INR", "EGP", "TRY"];

    public override string ToString() => WellKnown.Contains(Currency) ? Text : $"{Currency} {Amount}";
}
