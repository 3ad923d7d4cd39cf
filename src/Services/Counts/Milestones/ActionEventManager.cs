using static VovUzorudid.AnalyticsBase.Constants;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Counters for actions that players repeat. Their milestones are logged to the analytics services.</summary>
public static class ActionEventManager
{
    private static readonly int[] Ones = [.. Enumerable.Range(1, 10)];
    private static readonly int[] Tens = [.. Ones.Select(number => number * 10)];

    private static Dictionary<string, ActionEventBase> Counters => GameLoop.Current.GetSingleton<State>().Events;

    /// <summary>Adds a counter. Call this before the counter is used.</summary>
    public static void SetActionEvent(ActionEventBase actionEvent) => Counters.Add(actionEvent.Key, actionEvent);

    /// <summary>Returns null and logs an error if there is no such counter.</summary>
    public static ActionEventBase? GetActionEvent(string key)
    {
        if (Counters.TryGetValue(key, out var counter)) return counter;
        Debugger.Error($"not contains ActionEvent Key : {key}");
        return null;
    }

    public static void AddValue(string key, int value)
    {
        if (GetActionEvent(key) is { } counter) counter.SetValue(counter.Value + value);
    }

    /// <inheritdoc cref="ActionEventBase.SetValue"/>
    public static void SetValue(string key, int value) => GetActionEvent(key)?.SetValue(value);

    private sealed class State
    {
        public State()
        {
            foreach (var counter in Events.Values.Where(counter => counter.Type != ActionEventType.INST))
                counter.OnChangeValue += new ActionEventCV30Base(counter).OnChangeRelatedEvent;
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
        }.ToDictionary(counter => counter.Key);
    }
}
