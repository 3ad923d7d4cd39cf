using VelModule.CommonLog;

namespace VovUzorudid.Store;

/// <summary>Sells articles for money. Each payment is delivered exactly once, even if the game is closed in between.</summary>
public static class Tallyman
{
    /// <summary>Raised when the player has received an article. It may have been paid for in an earlier run.</summary>
    public static event Action<ShopItem> Delivered
    {
        add => Current.Delivered += value;
        remove => Current.Delivered -= value;
    }

    public static bool IsInitialized => InitState == InitStateType.Initialized;

    public static InitStateType InitState => Current.InitState;

    public static bool IsPurchasing => Current.IsPurchasing;

    /// <summary>The player has bought something, owns an item that is only sold for money, or is marked as a big spender on the makers' server.</summary>
    public static bool IsRich => TallymanInstance.IsRich;

    private static TallymanInstance Current => TallymanInstance.Instance;

    /// <summary>Delivers earlier payments at once, so listeners have to be added first.</summary>
    public static Task<InitializationOutput> Initialize(IPaymentStore store) => Current.Initialize(store);

    /// <summary>Only one purchase can run at a time.</summary>
    /// <param name="where">Place in the game where the purchase was started, for the log.</param>
    public static Task<PurchaseOutput> Purchase(string shopItemId, string where = TallymanWhere.IAP) => Current.Purchase(shopItemId, where);

    /// <summary>Called when the player has received a refund. Takes back the goods that the player still has.</summary>
    /// <param name="productId">ID of the article in the payment store.</param>
    public static void Refund(string productId)
    {
        if (TallymanConfig.GetShopItemByProductID(productId) is { } item) Wallet.Refund(item);
    }

    /// <summary>Removes the article from the shop until the game is closed.</summary>
    /// <inheritdoc cref="Refund"/>
    public static void DisableShopItemByPriceID(string productId)
    {
        if (TallymanConfig.GetShopItemByProductID(productId) is { } item) Current.Disable(item.Id);
    }

    /// <summary>Removes all articles that cost money from the shop until the game is closed.</summary>
    public static void DisableCashPurchase()
    {
        foreach (var item in TallymanConfig.ShopItems.Where(item => item.Type == ItemType.Cash2Item)) Current.Disable(item.Id);
    }

    /// <summary>Opens the game's page in its app store. Returns false if this build doesn't come from a store.</summary>
    /// <param name="appid">The store's ID of another game, to open its page instead.</param>
    public static bool OpenStore(string? appid = null, bool isReview = false)
    {
        var pages = appid is null ? StorePages.Current : StorePages.Of(appid);
        return StorePages.Open(isReview ? pages?.Review : pages?.Details);
    }

    /// <summary>This build comes from a store with reviews.</summary>
    public static bool HasReviews => StorePages.Current is not null;

    public static bool SearchStore(string keyword) => StorePages.Open(StorePages.Current?.Search is { } search ? search + Uri.EscapeDataString(keyword) : null);

    public static int CountPurchases(string shopItemId) => TallymanInstance.CountPurchases(shopItemId);

    public static void SaveData(UGD data) => TallymanInstance.SaveData(data);

    public static void LoadData(UGD data) => TallymanInstance.LoadData(data);
}
