using VovUzorudid.Diagnostics;
using static VovUzorudid.AnalyticsBase.Constants;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Counts what players do again and again. Companies that bring players hear of some steps, of each once.</summary>
public static class ActionEventManager
{
    private static readonly int[] Ones = [.. Enumerable.Range(1, 10)];
    private static readonly int[] Tens = [.. Ones.Select(one => one * 10)];

    private static readonly Dictionary<string, ActionEventBase> All = new()
    {
        [AEO_Events.CLEAR_LEVEL] = new(AEO_Events.CLEAR_LEVEL, Tens),
        [AEO_Events.CONTINUE] = new(AEO_Events.CONTINUE, Ones),
        [AEO_Events.SESSION] = new(AEO_Events.SESSION, Ones),
        [AEO_Events.INTERSTITIAL] = new(AEO_Events.INTERSTITIAL, Ones),
        [AEO_Events.VIDEO] = new(AEO_Events.VIDEO, Ones),
        [AEO_Events.GAIN_COIN_PRICE] = new(AEO_Events.GAIN_COIN_PRICE, 500),
        [AEO_Events.USE_COIN_PRICE] = new(AEO_Events.USE_COIN_PRICE, 250),
        [AEO_Events.PLAY_TIME] = new(AEO_Events.PLAY_TIME, Tens),
        [AEO_Events.FIRSTDAY_PLAY_TIME] = new(AEO_Events.FIRSTDAY_PLAY_TIME, [.. Enumerable.Range(1, 63)]) { IsForMakers = true },
    };

    /// <summary>Null, and a line in the log, for one that nobody counts.</summary>
    public static ActionEventBase? GetActionEvent(string key)
    {
        if (All.TryGetValue(key, out var found)) return found;
        Debugger.Error($"not contains ActionEvent Key : {key}");
        return null;
    }

    public static void AddValue(string key, int value)
    {
        if (GetActionEvent(key) is { } one) one.SetValue(one.Value + value);
    }

    /// <inheritdoc cref="ActionEventBase.SetValue"/>
    public static void SetValue(string key, int value) => GetActionEvent(key)?.SetValue(value);
}
