using System.Globalization;
using VelModule.Core;

namespace VovUzorudid.Store;

/// <summary>Stand-in for a payment store. It charges nothing, but otherwise behaves like a real one.</summary>
public sealed class LocalStore(IPurchaseSheet sheet) : IPaymentStore
{
    /// <summary>Symbol and approximate exchange rate, by currency code.</summary>
    private static readonly Dictionary<string, (string Symbol, decimal PerDollar)> Currencies = new()
    {
        ["USD"] = ("$", 1),
        ["EUR"] = ("€", 1),
        ["GBP"] = ("£", 0.8m),
        ["JPY"] = ("¥", 150),
        ["CNY"] = ("CN¥", 7),
        ["CAD"] = ("CA$", 1.4m),
        ["AUD"] = ("A$", 1.5m),
    };

    private readonly JsonPreferences<PaidPurchase[]> _pending = new("LOCAL_STORE_PENDING");
    private Action<PaidPurchase> _paid = _ => { };

    public static StorePrice PriceIn(CultureInfo culture, decimal dollars)
    {
        var code = culture.IsNeutralCulture || culture.Name.Length == 0 ? "" : new RegionInfo(culture.Name).ISOCurrencySymbol;
        if (!Currencies.TryGetValue(code, out var currency)) return new("USD", "$" + dollars.ToString(CultureInfo.InvariantCulture), dollars);
        var format = (NumberFormatInfo)culture.NumberFormat.Clone();
        format.CurrencySymbol = currency.Symbol;
        return new(code, (dollars * currency.PerDollar).ToString("C", format), dollars * currency.PerDollar);
    }

    public Task<Reason> Open(Action<PaidPurchase> paid)
    {
        _paid = paid;
        foreach (var purchase in _pending.Get([])) paid(purchase);
        return Task.FromResult(Reason.None);
    }

    public StorePrice PriceOf(ShopItem item) => PriceIn(CultureInfo.CurrentCulture, item.Price);

    public async Task<Reason> Buy(ShopItem item)
    {
        var answer = await sheet.Ask(item, $"{PriceOf(item)}");
        if (answer != Reason.None) return answer;
        var purchase = new PaidPurchase(Guid.NewGuid().ToString("N"), item.Id);
        Store([.. _pending.Get([]), purchase]);
        _paid(purchase);
        return Reason.None;
    }

    public void Confirm(string transactionId) => Store([.. _pending.Get([]).Where(purchase => purchase.TransactionId != transactionId)]);

    private void Store(PaidPurchase[] pending)
    {
        _pending.Set(pending);
        Preferences.Current.Save();
    }
}
