using Tarnwick;
using VelModule.CommonLog;
using VelModule.Core;

namespace VovUzorudid.Store;

/// <summary>The store of one game.</summary>
internal sealed class TallymanInstance
{
    private const string IsRichKey = "coppermere.isRich";
    private const string PurchasesKey = "HAS_PURCHASED_";
    private const string PurchasesThisYearKey = "PURCHASED_COUNT_YEAR_KEY_";
    private const string LastPurchaseKey = "STORE_ITEM_BUY_DATETIME_";
    private const string OldIsRichKey = "STOREPOPUP_ISRICH_KEY"; // of earlier versions, as the next
    private const string OldBeginnerKey = "BEGINNER_BUNDLE_BUY_COUNT_KEY";
    private const int LongestMemory = 100; // of deliveries

    private readonly JsonPreferences<string[]> _deliveries = new("TALLYMAN_DELIVERIES");
    private readonly HashSet<string> _disabled = [];
    private IPaymentStore? _store;

    public event Action<ShopItem>? Delivered;

    public bool IsPurchasing { get; private set; }

    public static bool IsRich => PreferencesHelper.GetBool(IsRichKey);

    public void Initialize(IPaymentStore store)
    {
        TakeOver();
        _store = store;
        store.Open(Deliver);
    }

    public static int CountPurchases(string shopItemId) => Preferences.Current.GetInt(PurchasesKey + shopItemId);

    public async Task<PurchaseOutput> Purchase(string shopItemId)
    {
        if (_store is null) return new(Reason.Uninitialized);
        if (IsPurchasing) return new(Reason.AlreadyOnProcess);
        if (TallymanConfig.GetShopItemByID(shopItemId) is not { } item) return new(Reason.InvalidProductId);
        if (!IsSellable(shopItemId)) return new(Reason.ProductUnavailable);
        IsPurchasing = true;
        try
        {
            return new(await _store.Buy(item));
        }
        finally
        {
            IsPurchasing = false;
        }
    }

    public void Disable(string shopItemId) => _disabled.Add(shopItemId);

    public bool IsSellable(string shopItemId) => !_disabled.Contains(shopItemId);

    public string GetPriceString(ShopItem item) => _store?.PriceOf(item) ?? ShopItem.InDollars(item.Price);

    public static void SaveData(UGD data) => (data.ir, data.bbbc) = (IsRich ? 1 : 0, CountPurchases(BundleOffers.Beginner));

    public static void LoadData(UGD data)
    {
        PreferencesHelper.SetBool(IsRichKey, data.ir != 0);
        Preferences.Current.SetInt(PurchasesKey + BundleOffers.Beginner, data.bbbc);
    }

    /// <summary>Who has bought something in an earlier version still has.</summary>
    private static void TakeOver()
    {
        if (PreferencesHelper.GetBool(OldIsRichKey)) PreferencesHelper.SetBool(IsRichKey, true);
        if (Preferences.Current.GetInt(OldBeginnerKey) is var count && count > CountPurchases(BundleOffers.Beginner))
            Preferences.Current.SetInt(PurchasesKey + BundleOffers.Beginner, count);
        Preferences.Current.DeleteKey(OldIsRichKey);
        Preferences.Current.DeleteKey(OldBeginnerKey);
    }

    // The store repeats its report until it is confirmed, which must not happen before the goods are on the disk.
    private void Deliver(PaidPurchase purchase)
    {
        if (TallymanConfig.GetShopItemByID(purchase.ShopItemId) is not { } item)
        {
            Debugger.Error($"{purchase.ShopItemId} was paid for, and only another version of the game knows it.");
            return;
        }

        var deliveries = _deliveries.Get([]);
        var isNew = !deliveries.Contains(purchase.TransactionId);
        if (isNew)
        {
            using var operation = new TallymanTransactionLogger(TallymanStatus.EARN_IAP);
            Wallet.Gain(item, TallymanWhere.IAP);
            Preferences.Current.SetInt(PurchasesKey + item.Id, CountPurchases(item.Id) + 1);
            PreferencesHelper.AddCountThisYear(PurchasesThisYearKey + item.Id, 1);
            PreferencesHelper.SetDidNow(LastPurchaseKey + item.Id, true);
            SeasonShelf.SetBought(item);
            BundleOffers.SetBought(item.Id);
            PreferencesHelper.SetBool(IsRichKey, true);
            Platform.AddPurchase(item.Price);
            TallymanLogger.BuyLog(item);
            _deliveries.Set([.. deliveries.TakeLast(LongestMemory - 1), purchase.TransactionId]);
        }
        if (Wallet.Save()) _store!.Confirm(purchase.TransactionId);
        if (isNew && Delivered is { } hear) Guarded.Call(item, hear);
    }
}
