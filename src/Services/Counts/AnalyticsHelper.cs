using VelModule.Thornback;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Entry point for analytics. Drops all events until the player has agreed to analytics.</summary>
public static class AnalyticsHelper
{
    internal const ANALYTICS_TYPE DefaultReceivers = ANALYTICS_TYPE.FLECHET | ANALYTICS_TYPE.FIREBASE;

    private const int ReasonPart = 64; // characters per event value; a longer reason for deleting an account is sent in several values

    private static AnalyticsManager Current => GameLoop.Current.GetSingleton<AnalyticsManager>();

    /// <summary>Only one sender for each <see cref="ANALYTICS_TYPE"/> is allowed.</summary>
    /// <returns>False if there is already one of this type.</returns>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.BeforeSceneLoad)]
    public static bool AddSender(IAnalyticsSender sender) => Current.AddSender(sender);

    public static bool RemoveSender(IAnalyticsSender sender) => Current.RemoveSender(sender);

    /// <summary>Sends an event. Never include anything that identifies the player: no account, name or token.</summary>
    /// <param name="eventName">Only letters, digits and underscores.</param>
    /// <param name="values">Values without names; they are sent as v1, v2 and so on.</param>
    /// <returns>False if the player hasn't agreed to analytics.</returns>
    public static bool LogEvent(string eventName, params IEnumerable<object?> values) =>
        LogEvent(eventName, EventParameters.CreateDictFromValues(values));

    /// <summary>Sends an event with named values. Calls from other threads are queued until the next frame.</summary>
    public static bool LogEvent(string eventName, EventParameters parameters, ANALYTICS_TYPE analyticsType = DefaultReceivers)
    {
        if (GameLoop.HasCurrent) return Current.LogEvent(eventName, parameters, analyticsType);
        GameLoop.Main.FrameQueue.Post(() => Current.LogEvent(eventName, parameters, analyticsType));
        return true;
    }

    public static bool LogItemUse(string item, int count) => LogItem("spend_virtual_currency", item, count);

    public static bool LogItemEarn(string item, int count) => LogItem("earn_virtual_currency", item, count);

    /// <summary>Logs a purchase with real money, only to the server of the game's makers.</summary>
    public static bool LogItemBuy(string item, int count) => LogEvent("Tallyman_Buy", new() { { "item", item }, { "count", count } }, ANALYTICS_TYPE.FLECHET);

    /// <summary>Logs the start of a level, which analytics calls a stage. Returns false if the previous level hasn't ended.</summary>
    /// <param name="level">The first levels also get an event of their own.</param>
    public static bool StartStageEvent(string stage, int level) => Current.StartStageEvent(stage, level);

    /// <param name="state">Whether the level was won.</param>
    /// <param name="level">The same number as at the start of the stage.</param>
    public static bool EndStageEvent(bool state, int level) => Current.EndStageEvent(state, level);

    public static bool LogAccountDeleteSucceed() => LogAccountDelete("success", "");

    public static bool LogAccountDeleteFailed(string reason) => LogAccountDelete("fail", reason);

    /// <summary>Splits a text into parts of equal length. The last part holds the rest and may be empty.</summary>
    public static IReadOnlyList<string> SplitStrByPartLen(string str, int partLen) =>
        [.. Enumerable.Range(0, str.Length / partLen + 1).Select(part => str[(part * partLen)..Math.Min(str.Length, (part + 1) * partLen)])];

    private static bool LogItem(string eventName, string item, int count) =>
        LogEvent(eventName, new() { { "virtual_currency_name", item }, { "value", count } }, ANALYTICS_TYPE.FIREBASE);

    private static bool LogAccountDelete(string result, string reason) =>
        LogEvent(Constants.ACCOUNT_DELETION, [result, .. SplitStrByPartLen(reason, ReasonPart).Take(3)]);
}
