using VelModule.Thornback;

namespace VovUzorudid.AnalyticsBase;

/// <summary>The one door by which the game tells what players do. Whatever they haven't agreed to stops here.</summary>
public static class AnalyticsHelper
{
    internal const ANALYTICS_TYPE Usual = ANALYTICS_TYPE.FLECHET | ANALYTICS_TYPE.FIREBASE;

    private const int ReasonPart = 64; // letters of a value

    private static AnalyticsManager Here => GameLoop.Current.The<AnalyticsManager>();

    /// <summary>One for each of those who are told.</summary>
    /// <returns>False if there is one already.</returns>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.BeforeSceneLoad)]
    public static bool AddSender(IAnalyticsSender sender) => Here.AddSender(sender);

    /// <summary>He is told nothing more.</summary>
    public static bool RemoveSender(IAnalyticsSender sender) => Here.RemoveSender(sender);

    /// <summary>Never tell who the player is: no account, no name, no token.</summary>
    /// <param name="eventName">Letters, digits and underscores.</param>
    /// <param name="values">Told by their place.</param>
    /// <returns>Whether it may be told.</returns>
    public static bool LogEvent(string eventName, params IEnumerable<object?> values) =>
        LogEvent(eventName, EventParameters.CreateDictFromValues(values));

    /// <summary>The same, with a name for each value. Other threads may call it: what they tell waits for the next frame.</summary>
    public static bool LogEvent(string eventName, EventParameters parameters, ANALYTICS_TYPE analyticsType = Usual)
    {
        if (GameLoop.IsHere) return Here.LogEvent(eventName, parameters, analyticsType);
        GameLoop.Main.FrameQueue.Post(() => Here.LogEvent(eventName, parameters, analyticsType));
        return true;
    }

    public static bool LogItemUse(string item, int count) => LogItem("spend_virtual_currency", item, count);

    public static bool LogItemEarn(string item, int count) => LogItem("earn_virtual_currency", item, count);

    /// <summary>Tells what was bought for money. Only the makers hear of it.</summary>
    public static bool LogItemBuy(string item, int count) => LogEvent("Tallyman_Buy", new() { { "item", item }, { "count", count } }, ANALYTICS_TYPE.FLECHET);

    /// <summary>One stage at a time.</summary>
    /// <param name="stage">Its name.</param>
    /// <param name="level">The first ones are told by their number too.</param>
    public static bool StartStageEvent(string stage, int level) => Here.StartStageEvent(stage, level);

    /// <param name="state">The level was won.</param>
    /// <param name="level">The level with which it was started.</param>
    public static bool EndStageEvent(bool state, int level) => Here.EndStageEvent(state, level);

    public static bool LogAccountDeleteSucceed() => LogAccountDelete("success", "");

    public static bool LogAccountDeleteFailed(string reason) => LogAccountDelete("fail", reason);

    /// <summary>The last piece is what remains, and may be empty.</summary>
    public static IReadOnlyList<string> SplitStrByPartLen(string str, int partLen) =>
        [.. Enumerable.Range(0, str.Length / partLen + 1).Select(part => str[(part * partLen)..Math.Min(str.Length, (part + 1) * partLen)])];

    private static bool LogItem(string eventName, string item, int count) =>
        LogEvent(eventName, new() { { "virtual_currency_name", item }, { "value", count } }, ANALYTICS_TYPE.FIREBASE);

    private static bool LogAccountDelete(string result, string reason) =>
        LogEvent(Constants.ACCOUNT_DELETION, [result, .. SplitStrByPartLen(reason, ReasonPart).Take(3)]);
}
