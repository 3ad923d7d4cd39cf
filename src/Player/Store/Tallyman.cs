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

    public static bool IsPurchasing => Current.IsPurchasing;

    /// <summary>The player has bought something at some time.</summary>
    public static bool IsRich => TallymanInstance.IsRich;

    private static TallymanInstance Current => GameLoop.Current.The<TallymanInstance>();

    /// <summary>Delivers at once what was paid for earlier. Who hears of it must be there already.</summary>
    public static void Initialize(IPaymentStore store) => Current.Initialize(store);

    /// <summary>One at a time.</summary>
    public static Task<PurchaseOutput> Purchase(string shopItemId) => Current.Purchase(shopItemId);

    public static string GetPriceString(ShopItem item) => Current.GetPriceString(item);

    /// <summary>How often the player has bought it.</summary>
    public static int CountPurchases(string shopItemId) => TallymanInstance.CountPurchases(shopItemId);

    public static void SaveData(UGD data) => TallymanInstance.SaveData(data);

    public static void LoadData(UGD data) => TallymanInstance.LoadData(data);
}
