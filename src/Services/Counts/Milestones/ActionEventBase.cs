using Coppermere.Storage;
using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Something that a player does again and again. Some steps on his way are told, each once.</summary>
/// <param name="key">Begins their names.</param>
/// <param name="allowedPostfixes">The steps, which end them.</param>
public sealed class ActionEventBase(string key, params IReadOnlyList<int> allowedPostfixes)
{
    private readonly ActionEventCV30Base _firstDay = new(key, allowedPostfixes[0]);

    /// <summary>Only the makers hear of it, and only of his first day.</summary>
    public bool IsForMakers { get; init; }

    public int Value => Preferences.Current.GetInt(key + "_Value");

    /// <summary>A smaller one than before changes nothing.</summary>
    public void SetValue(int value)
    {
        var before = Value;
        if (!Platform.IsTOSAgreed || value <= before || (IsForMakers && !ActionEventCV30Base.IsFirstDay)) return;
        Remember.Set(key + "_Value", value);
        if (!IsForMakers)
        {
            _firstDay.OnChangeRelatedEvent(value);
            AnalyticsHelper.LogEvent(key, value);
        }
        var listeners = IsForMakers ? ANALYTICS_TYPE.FLECHET : ANALYTICS_TYPE.ALL;
        foreach (var step in allowedPostfixes.Where(step => step > before && step <= value))
            AnalyticsHelper.LogEvent($"{key}_{step}", EventParameters.CreateDictFromValues([1]), listeners);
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
}
