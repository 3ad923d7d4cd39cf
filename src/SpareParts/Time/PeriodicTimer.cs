namespace VovUzorudid.AnalyticsBase;

/// <summary>
/// Runs tasks every day or every few days. A task that is due while the game is closed runs after the next start. Shorter periods don't
/// work.
/// </summary>
public sealed class PeriodicTimer
{
    private const float CheckInterval = 10; // seconds

    private readonly Dictionary<string, PeriodicCondition> _conditions = [];

    private static PeriodicTimer Current => GameLoop.Current.GetSingleton<PeriodicTimer>();

    /// <summary>A daily task runs with the first check on a new day.</summary>
    public static void Add(TimeSpan period, Action callback)
    {
        var (conditions, key) = (Current._conditions, PeriodToKey(period));
        if (conditions.Count == 0) Update().Forget();
        if (!conditions.TryGetValue(key, out var condition)) conditions.Add(key, condition = new(key, period));
        condition.OnTimeCallback += callback;
    }

    /// <summary>Registers a counter that is reset every day.</summary>
    public static void Add(ActionEventBase daily)
    {
        ActionEventManager.SetActionEvent(daily);
        Add(TimeSpan.FromDays(1), daily.Reset);
    }

    public static void Check()
    {
        foreach (var condition in Current._conditions.Values.ToArray()) condition.Check(); // a task may add further ones
    }

    private static string PeriodToKey(TimeSpan period) => $"PC_{period.Days}_{period.Hours}_{period.Minutes}";

    private static async Task Update()
    {
        var waits = GameLoop.Current.Waits;
        while (true)
        {
            await waits.Seconds(CheckInterval);
            Check();
        }
    }
}
