using Tarnwick;
using VelModule.CommonLog;
using VelModule.Core;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.Store;

/// <summary>Implementation of <see cref="Tallyman"/>.</summary>
public sealed class TallymanInstance
{
    private const string IsRichKey = "coppermere.isRich";
    private const string PurchasesKey = "HAS_PURCHASED_";
    private const string PurchasesThisYearKey = "PURCHASED_COUNT_YEAR_KEY_";
    private const string LastPurchaseKey = "STORE_ITEM_BUY_DATETIME_";
    private const string OldIsRichKey = "STOREPOPUP_ISRICH_KEY"; // this key and the next are only written by earlier versions
    private const string OldBeginnerKey = "BEGINNER_BUNDLE_BUY_COUNT_KEY";
    private const int MaxStoredDeliveries = 100;

    private readonly JsonPreferences<string[]> _deliveries = new("TALLYMAN_DELIVERIES");
    private readonly HashSet<string> _disabled = [];
    private IPaymentStore? _store;
    private string? _where; // place in the game where the current purchase was started; null without a purchase
    private string _lastTransaction = "";

    public event Action<ShopItem>? Delivered;

    public static TallymanInstance Instance => GameLoop.Current.GetSingleton<TallymanInstance>();

    public InitStateType InitState { get; private set; }

    public bool IsPurchasing => _where is not null;

    public static bool IsRich => PreferencesHelper.GetBool(IsRichKey) || Wallet.HasNonConsumable || Profile.IsIapWhale;

    public async Task<InitializationOutput> Initialize(IPaymentStore store)
    {
        if (IapValidator.ValidateInitialization(InitState) is not Reason.None and var obstacle) return new(obstacle);
        TakeOverOldPurchases();
        (_store, InitState) = (store, InitStateType.Initializing);
        var (reason, _) = await CallStore(() => store.Open(Deliver));
        InitState = reason == Reason.None ? InitStateType.Initialized : InitStateType.None;
        if (reason != Reason.None) return new(reason);
        AnalyticsHelper.LogEvent("IAPHelper_Initialized", "success");
        UpdateServerPrices();
        return new(reason);
    }

    public static int CountPurchases(string shopItemId) => Preferences.Current.GetInt(PurchasesKey + shopItemId);

    public async Task<PurchaseOutput> Purchase(string shopItemId, string where)
    {
        if (InitState == InitStateType.None && _store is not null) await Initialize(_store); // tries again, because the store wasn't available at the start
        if (IapValidator.ValidatePurchase(this, shopItemId) is not Reason.None and var obstacle) return new(obstacle);
        (_where, _lastTransaction) = (where, "");
        Platform.SetRecoverPoint("tallyman"); // returning from the payment store doesn't count as a new start of the game
        AnalyticsHelper.LogEvent("purchase", "try", shopItemId, TallymanStage.StageName);
        var (reason, detail) = await CallStore(() => _store!.Buy(ToPayFor(TallymanConfig.GetShopItemByID(shopItemId)!)));
        _where = null;
        return new(reason) { TransactionId = _lastTransaction, DetailReason = detail };
    }

    /// <summary>Reads all prices from the payment store, and stores them. Articles that the payment store doesn't know keep their last price.</summary>
    public void UpdateServerPrices()
    {
        foreach (var item in TallymanConfig.ShopItems) Guarded.Call(item, _ => item.SetServerPrice($"{_store!.PriceOf(ToPayFor(item))}"));
        Preferences.Current.Save();
    }

    public void Disable(string shopItemId) => _disabled.Add(shopItemId);

    public bool IsDisabled(string shopItemId) => _disabled.Contains(shopItemId);

    public static void SaveData(UGD data) => (data.ir, data.bbbc) = (PreferencesHelper.GetBool(IsRichKey) ? 1 : 0, CountPurchases(BundleOffers.Beginner));

    public static void LoadData(UGD data)
    {
        PreferencesHelper.SetBool(IsRichKey, data.ir != 0);
        Preferences.Current.SetInt(PurchasesKey + BundleOffers.Beginner, data.bbbc);
    }

    private static ShopItem ToPayFor(ShopItem item) => AmazonStoreSupport.GetChildShopItem(item, TallymanConfig.ShopItems);

    private static void TakeOverOldPurchases()
    {
        if (PreferencesHelper.GetBool(OldIsRichKey)) PreferencesHelper.SetBool(IsRichKey, true);
        if (Preferences.Current.GetInt(OldBeginnerKey) is var count && count > CountPurchases(BundleOffers.Beginner))
            Preferences.Current.SetInt(PurchasesKey + BundleOffers.Beginner, count);
        Preferences.Current.DeleteKey(OldIsRichKey);
        Preferences.Current.DeleteKey(OldBeginnerKey);
    }

    /// <summary>Calls the payment store, and returns exceptions as failures, so that the player is told about them.</summary>
    private static async Task<(Reason Reason, string Detail)> CallStore(Func<Task<Reason>> call)
    {
        try
        {
            return (await call(), "");
        }
        catch (Exception error)
        {
            Debugger.Error($"The payment store has failed: {error}");
            return (IapUtils.Str2Reason(error.Message), error.Message);
        }
    }

    // The payment store reports a payment again and again until it is confirmed. It is only confirmed when the goods are on the disk.
    private void Deliver(PaidPurchase purchase)
    {
        if (TallymanConfig.GetShopItemByID(purchase.ShopItemId) is not { } item)
        {
            Debugger.Error($"Cannot deliver {purchase.ShopItemId}: it was paid for, but doesn't exist in this version of the game.");
            return;
        }

        var deliveries = _deliveries.Get([]);
        var isNew = !deliveries.Contains(purchase.TransactionId);
        if (isNew)
        {
            GiveItem(item, _where ?? TallymanWhere.IAP);
            _deliveries.Set([.. deliveries.TakeLast(MaxStoredDeliveries - 1), purchase.TransactionId]);
        }
        _lastTransaction = purchase.TransactionId;
        if (Wallet.Save()) _store!.Confirm(purchase.TransactionId);
        if (isNew) Guarded.Raise(Delivered, item);
    }

    private static void GiveItem(ShopItem item, string where)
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
        TallymanLogger.BuyLog(item, where);
    }
}
