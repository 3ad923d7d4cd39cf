using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Counts what players do again and again. Companies that bring players hear of some steps, of each once.</summary>
public static class ActionEventManager
{
    private const string OnFirstDay = "_CV30";

    private static readonly int[] Ones = [.. Enumerable.Range(1, 10)];
    private static readonly int[] Tens = [.. Ones.Select(one => one * 10)];

    private static readonly Dictionary<string, int[]> Steps = new()
    {
        ["AEO_LEVEL"] = Tens,
        ["AEO_CONT"] = Ones,
        ["AEO_SESS"] = Ones, // on one day
        ["AEO_INADS"] = Ones,
        ["AEO_RVADS"] = Ones,
        ["AEO_GETC"] = [500], // cents
        ["AEO_USEC"] = [250],
        ["AEO_PTIME"] = Tens, // minutes
    };

    public static void AddValue(string key, int value) => SetValue(key, GetValue(key) + value);

    /// <summary>A smaller one than before changes nothing.</summary>
    public static void SetValue(string key, int value)
    {
        var (steps, before) = (Steps[key], GetValue(key));
        if (!Platform.IsTOSAgreed || value <= before) return;
        Remember.Set(key + "_Value", value);
        if (GetValue(key + OnFirstDay) == 0 && DateTime.UtcNow - Profile.InstallTime < TimeSpan.FromDays(1) && value >= BoundaryForSend(key))
        {
            Remember.Set($"{key}{OnFirstDay}_Value", 1);
            Tell(key + OnFirstDay);
        }
        AnalyticsHelper.LogEvent(key, value);
        foreach (var step in steps.Where(step => step > before && step <= value)) Tell($"{key}_{step}");
    }

    /// <summary>For what is counted in cents.</summary>
    /// <param name="key">Under which it is counted.</param>
    /// <param name="price">In dollars. Parts of a cent add up.</param>
    public static void AddPrice(string key, float price)
    {
        if (!Platform.IsTOSAgreed) return;
        var total = Preferences.Current.GetFloat(key + "_TotalPrice") + price;
        Remember.Set(key + "_TotalPrice", total);
        SetValue(key, (int)(total * 100));
    }

    private static int GetValue(string key) => Preferences.Current.GetInt(key + "_Value");

    /// <summary>Worth a word of its own if a player comes so far on his first day.</summary>
    private static int BoundaryForSend(string key) =>
        RemoteConfiguration.Get<ActionEventConfig[]>("ActionEventConfigDataSet")?.FirstOrDefault(config => config.Key == key + OnFirstDay)?.Boundary ?? Steps[key][0];

    private static void Tell(string eventName) => AnalyticsHelper.LogEvent(eventName, EventParameters.CreateDictFromValues([1]), ANALYTICS_TYPE.ALL);
}
