using Coppermere.Storage;
using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Something that a player does again and again. Some steps on his way are told, each once.</summary>
/// <param name="key">Begins their names.</param>
/// <param name="allowedPostfixes">The steps, which end them.</param>
public sealed class ActionEventBase(string key, params IReadOnlyList<int> allowedPostfixes)
{
    private const string OnFirstDay = "_CV30";

    /// <summary>Only the makers hear of it, and only of his first day.</summary>
    public bool IsForMakers { get; init; }

    public int Value => Preferences.Current.GetInt(key + "_Value");

    private static bool IsFirstDay => DateTime.UtcNow - Profile.InstallTime < TimeSpan.FromDays(1);

    /// <summary>From here on it is worth a word of its own if a player comes so far on his first day.</summary>
    private int BoundaryForSend =>
        RemoteConfiguration.Get<ActionEventConfig[]>("ActionEventConfigDataSet")?.FirstOrDefault(config => config.Key == key + OnFirstDay)?.Boundary ?? allowedPostfixes[0];

    /// <summary>A smaller one than before changes nothing.</summary>
    public void SetValue(int value)
    {
        var before = Value;
        if (!Platform.IsTOSAgreed || value <= before || (IsForMakers && !IsFirstDay)) return;
        Remember.Set(key + "_Value", value);
        if (!IsForMakers)
        {
            TellOfFirstDay(value);
            AnalyticsHelper.LogEvent(key, value);
        }
        foreach (var step in allowedPostfixes.Where(step => step > before && step <= value)) Tell($"{key}_{step}");
    }

    /// <summary>For what is counted in cents.</summary>
    /// <param name="price">In dollars. Parts of a cent add up.</param>
    public void AddPrice(float price)
    {
        if (!Platform.IsTOSAgreed) return;
        var total = Preferences.Current.GetFloat(key + "_TotalPrice") + price;
        Remember.Set(key + "_TotalPrice", total);
        SetValue((int)(total * 100));
    }

    private void TellOfFirstDay(int value)
    {
        var mark = $"{key}{OnFirstDay}_Value";
        if (Preferences.Current.GetInt(mark) != 0 || !IsFirstDay || value < BoundaryForSend) return;
        Remember.Set(mark, 1);
        Tell(key + OnFirstDay);
    }

    private void Tell(string eventName) =>
        AnalyticsHelper.LogEvent(eventName, EventParameters.CreateDictFromValues([1]), IsForMakers ? ANALYTICS_TYPE.FLECHET : ANALYTICS_TYPE.ALL);
}
