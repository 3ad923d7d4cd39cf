using Tarnwick;
using VelModule.CommonLog;
using VelModule.Core;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.Store;

/// <summary>The store of one game.</summary>
public sealed class TallymanInstance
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
    private string? _where; // the player is buying
    private string _lastTransaction = "";

    public event Action<ShopItem>? Delivered;

    public static TallymanInstance Instance => GameLoop.Current.The<TallymanInstance>();

    public InitStateType InitState { get; private set; }

    public bool IsPurchasing => _where is not null;

    public static bool IsRich => PreferencesHelper.GetBool(IsRichKey) || Wallet.HasNonConsumable || Profile.IsIapWhale;

    public async Task<InitializationOutput> Initialize(IPaymentStore store)
    {
        if (IapValidator.ValidateInitialization(InitState) is not Reason.None and var obstacle) return new(obstacle);
        TakeOver();
        (_store, InitState) = (store, InitStateType.Initializing);
        var (reason, _) = await Ask(() => store.Open(Deliver));
        InitState = reason == Reason.None ? InitStateType.Initialized : InitStateType.None;
        if (reason != Reason.None) return new(reason);
        AnalyticsHelper.LogEvent("IAPHelper_Initialized", "success");
        UpdateServerPrices();
        return new(reason);
    }

    public static int CountPurchases(string shopItemId) => Preferences.Current.GetInt(PurchasesKey + shopItemId);

    public async Task<PurchaseOutput> Purchase(string shopItemId, string where)
    {
        if (InitState == InitStateType.None && _store is not null) await Initialize(_store); // it was away when the game began
        if (IapValidator.ValidatePurchase(this, shopItemId) is not Reason.None and var obstacle) return new(obstacle);
        (_where, _lastTransaction) = (where, "");
        Platform.SetRecoverPoint("tallyman"); // a store of its own may come over the game
        AnalyticsHelper.LogEvent("purchase", "try", shopItemId, TallymanStage.StageName);
        var (reason, detail) = await Ask(() => _store!.Buy(ToPayFor(TallymanConfig.GetShopItemByID(shopItemId)!)));
        _where = null;
        return new(reason) { TransactionId = _lastTransaction, DetailReason = detail };
    }

    /// <summary>Asks the store for all prices, and remembers them. An article that it doesn't know keeps its last one.</summary>
    public void UpdateServerPrices()
    {
        foreach (var item in TallymanConfig.ShopItems) Guarded.Call(item, one => one.SetServerPrice($"{_store!.PriceOf(ToPayFor(one))}"));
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

    /// <summary>Who has bought something in an earlier version still has.</summary>
    private static void TakeOver()
    {
        if (PreferencesHelper.GetBool(OldIsRichKey)) PreferencesHelper.SetBool(IsRichKey, true);
        if (Preferences.Current.GetInt(OldBeginnerKey) is var count && count > CountPurchases(BundleOffers.Beginner))
            Preferences.Current.SetInt(PurchasesKey + BundleOffers.Beginner, count);
        Preferences.Current.DeleteKey(OldIsRichKey);
        Preferences.Current.DeleteKey(OldBeginnerKey);
    }

    /// <summary>A store that breaks has failed, and the player is told so.</summary>
    private static async Task<(Reason Reason, string Detail)> Ask(Func<Task<Reason>> question)
    {
        try
        {
            return (await question(), "");
        }
        catch (Exception error)
        {
            Debugger.Error($"The payment store has failed: {error}");
            return (IapUtils.Str2Reason(error.Message), error.Message);
        }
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
            GiveItem(item, _where ?? TallymanWhere.IAP);
            _deliveries.Set([.. deliveries.TakeLast(LongestMemory - 1), purchase.TransactionId]);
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
