using static VovUzorudid.AnalyticsBase.Constants;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Counts what players do again and again. Companies that bring players hear of some steps, of each once.</summary>
public static class ActionEventManager
{
    private static readonly int[] Ones = [.. Enumerable.Range(1, 10)];
    private static readonly int[] Tens = [.. Ones.Select(one => one * 10)];

    private static Dictionary<string, ActionEventBase> All => GameLoop.Current.The<State>().Events;

    /// <summary>Whoever counts something else adds it before it happens.</summary>
    public static void SetActionEvent(ActionEventBase actionEvent) => All.Add(actionEvent.Key, actionEvent);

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

    private sealed class State
    {
        public State()
        {
            foreach (var one in Events.Values.Where(one => one.Type != ActionEventType.INST))
                one.OnChangeValue += new ActionEventCV30Base(one).OnChangeRelatedEvent;
        }

        public Dictionary<string, ActionEventBase> Events { get; } = new ActionEventBase[]
        {
            new(AEO_Events.CLEAR_LEVEL, Tens),
            new(AEO_Events.CONTINUE, Ones),
            new(AEO_Events.SESSION, Ones),
            new(AEO_Events.INTERSTITIAL, Ones),
            new(AEO_Events.VIDEO, Ones),
            new(AEO_Events.PURCHASE, 99) { Listeners = ANALYTICS_TYPE.FLECHET },
            new(AEO_Events.GAIN_COIN_PRICE, 500),
            new(AEO_Events.USE_COIN_PRICE, 250),
            new(AEO_Events.PLAY_TIME, Tens),
            new(AEO_Events.FIRSTDAY_PLAY_TIME, [.. Enumerable.Range(1, 63)]) { Type = ActionEventType.INST, Listeners = ANALYTICS_TYPE.FLECHET },
        }.ToDictionary(one => one.Key);
    }
}
