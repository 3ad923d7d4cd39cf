using VovUzorudid.AnalyticsBase;
using VovUzorudid.Store;
using static VovUzorudid.AnalyticsBase.Constants;

namespace VelModule.CommonLog;

/// <summary>Sends an analytics event for each item that the player gains, spends or buys.</summary>
public static class TallymanLogger
{
    private static Dictionary<string, string> Aliases => GameLoop.Current.GetSingleton<State>().Aliases;

    public static void SetAlias(string itemId, string alias) => Aliases[itemId] = alias;

    public static string GetAlias(string itemId) => Aliases.GetValueOrDefault(itemId, itemId);

    /// <param name="item">The item after the change.</param>
    /// <param name="change">Negative if the player spends it.</param>
    /// <param name="where">Place in the game; see <see cref="TallymanWhere"/>.</param>
    internal static void InventoryLog(InventoryItem item, int change, string where)
    {
        var (isUse, count) = (change < 0, Math.Abs(change));
        var dollars = item.UnitPrice * count;
        Log(isUse ? TallymanStatus.USE : null, item.Id, count, dollars, where, item.Count);
        if (isUse) AnalyticsHelper.LogItemUse(item.Id, count);
        else if (where is TallymanWhere.IAP or TallymanWhere.RECOVERY) AnalyticsHelper.LogItemBuy(item.Id, count);
        else AnalyticsHelper.LogItemEarn(item.Id, count);
        if (item.Id == Items.Coin) ActionEventManager.GetActionEvent(isUse ? AEO_Events.USE_COIN_PRICE : AEO_Events.GAIN_COIN_PRICE)?.AddPrice(dollars);
    }

    internal static void BuyLog(ShopItem item, string where) => Log(TallymanStatus.BUY, item.Id, 1, (float)item.Price, where, balance: 0);

    /// <param name="status">How the item was gained or spent. Null for the status with which the current transaction logs gains.</param>
    private static void Log(TallymanStatus? status, string item, int count, float dollars, string where, int balance)
    {
        using var operation = new TallymanTransactionLogger();
        AnalyticsHelper.LogEvent(CommonLog.Constants.TallymanInfoEventName, new EventParameters
        {
            { "status", (status ?? operation.Earned).Name },
            { "item", GetAlias(item) },
            { "count", count },
            { "dollars", Math.Round(dollars, 2) },
            { "where", where },
            { "balance", balance },
            { "levels_won", PlayerInfo.HighestClearedLevelIndex },
            { "stage", TallymanStage.StageName },
            { "operation", operation.TransactionId },
        });
    }

    private sealed class State
    {
        public Dictionary<string, string> Aliases { get; } = [];
    }
}
