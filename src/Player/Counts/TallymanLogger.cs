using VovUzorudid.AnalyticsBase;
using VovUzorudid.Store;

namespace VelModule.CommonLog;

/// <summary>Tells of everything that players gain, spend and buy, a line each.</summary>
internal static class TallymanLogger
{
    /// <param name="item">As it is after the change.</param>
    /// <param name="change">Negative for what is spent.</param>
    /// <param name="where">In the game.</param>
    public static void InventoryLog(InventoryItem item, int change, string where)
    {
        var (isUse, count) = (change < 0, Math.Abs(change));
        var dollars = item.UnitPrice * count;
        Log(isUse ? "Use" : where == "iap" ? "Earn_iap" : "Earn", item.Id, count, dollars, where, item.Count);
        AnalyticsHelper.LogEvent(isUse ? "spend_virtual_currency" : "earn_virtual_currency",
            new() { { "virtual_currency_name", item.Id }, { "value", count } }, ANALYTICS_TYPE.FIREBASE);
        if (item.Id == Items.Coin) ActionEventManager.AddPrice(isUse ? "AEO_USEC" : "AEO_GETC", dollars);
    }

    public static void BuyLog(ShopItem item) => Log("Buy", item.Id, 1, (float)item.Price, "iap", balance: 0);

    private static void Log(string status, string item, int count, float dollars, string where, int balance) => AnalyticsHelper.LogEvent("Tallyman", new EventParameters
    {
        { "status", status },
        { "item", item },
        { "count", count },
        { "dollars", Math.Round(dollars, 2) },
        { "where", where },
        { "balance", balance },
        { "levels_won", PlayerInfo.HighestClearedLevelIndex },
        { "stage", TallymanStage.StageName },
    });
}
