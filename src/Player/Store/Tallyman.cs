using VelModule.CommonLog;

namespace VovUzorudid.Store;

/// <summary>Sells for money. What is paid for is delivered once, also when the game ends in between.</summary>
public static class Tallyman
{
    /// <summary>The player has what he has bought, perhaps in an earlier game.</summary>
    public static event Action<ShopItem> Delivered
    {
        add => Current.Delivered += value;
        remove => Current.Delivered -= value;
    }

    public static bool IsInitialized => InitState == InitStateType.Initialized;

    public static InitStateType InitState => Current.InitState;

    public static bool IsPurchasing => Current.IsPurchasing;

    /// <summary>The player has bought something at some time, or owns what only money buys.</summary>
    public static bool IsRich => TallymanInstance.IsRich;

    private static TallymanInstance Current => TallymanInstance.Instance;

    /// <summary>Delivers at once what was paid for earlier. Who hears of it must be there already.</summary>
    public static Task<InitializationOutput> Initialize(IPaymentStore store) => Current.Initialize(store);

    /// <summary>One at a time.</summary>
    /// <param name="shopItemId">What is bought.</param>
    /// <param name="where">Where in the game that happens, for the log.</param>
    public static Task<PurchaseOutput> Purchase(string shopItemId, string where = TallymanWhere.IAP) => Current.Purchase(shopItemId, where);

    /// <summary>The player has his money back: takes the goods from him, as far as he still has them.</summary>
    /// <param name="productId">The payment store's own name for it.</param>
    public static void Refund(string productId)
    {
        if (TallymanConfig.GetShopItemByProductID(productId) is { } item) Wallet.Refund(item);
    }

    /// <summary>Until the game ends, it isn't sold any more.</summary>
    /// <inheritdoc cref="Refund"/>
    public static void DisableShopItemByPriceID(string productId)
    {
        if (TallymanConfig.GetShopItemByProductID(productId) is { } item) Current.Disable(item.Id);
    }

    /// <summary>From now on nothing is sold for money.</summary>
    public static void DisableCashPurchase()
    {
        foreach (var item in TallymanConfig.ShopItems.Where(item => item.Type == ItemType.Cash2Item)) Current.Disable(item.Id);
    }

    /// <summary>Shows the game in its store. False for an edition that comes from none.</summary>
    /// <param name="appid">The store's name for another game, if it is to be that.</param>
    /// <param name="isReview">Where the player can say what he thinks of it.</param>
    public static bool OpenStore(string? appid = null, bool isReview = false)
    {
        var pages = appid is null ? StorePages.Current : StorePages.Of(appid);
        return StorePages.Open(isReview ? pages?.Review : pages?.Details);
    }

    /// <summary>The game comes from a store where players can say what they think of it.</summary>
    public static bool HasReviews => StorePages.Current is not null;

    /// <summary>Opens the store's page with what it finds.</summary>
    public static bool SearchStore(string keyword) => StorePages.Open(StorePages.Current?.Search is { } search ? search + Uri.EscapeDataString(keyword) : null);

    /// <summary>How often the player has bought it.</summary>
    public static int CountPurchases(string shopItemId) => TallymanInstance.CountPurchases(shopItemId);

    public static void SaveData(UGD data) => TallymanInstance.SaveData(data);

    public static void LoadData(UGD data) => TallymanInstance.LoadData(data);
}
