using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Something that a player does again and again. Some steps on his way are told, each once.</summary>
/// <param name="key">Begins their names.</param>
/// <param name="allowedPostfixes">The steps, which end them.</param>
public sealed class ActionEventBase(string key, params IReadOnlyList<int> allowedPostfixes)
{
    /// <summary>Gets the key and the new value.</summary>
    public event Action<string, int>? OnChangeValue;

    /// <summary>Gets the key and 0.</summary>
    public event Action<string, int>? OnResetValue;

    /// <summary>A step has been told. Gets the key and the value that has brought it.</summary>
    public event Action<string, int>? OnSendEvent;

    public string Key => key;

    public ActionEventType Type { get; init; } = ActionEventType.LT;

    public ANALYTICS_TYPE Listeners { get; init; } = ANALYTICS_TYPE.ALL;

    /// <summary>It is no longer worth telling.</summary>
    public bool IsTimeout => Type switch
    {
        ActionEventType.INST => !ActionEventCV30Base.IsFirstDay,
        ActionEventType.D7 => Profile.DaysAfterInstall >= 7,
        ActionEventType.D10 => Profile.DaysAfterInstall >= 10,
        _ => false,
    };

    public int FirstPostfixValue => allowedPostfixes[0];

    public int Value => Preferences.Current.GetInt(key + "_Value");

    /// <summary>A smaller one than before changes nothing.</summary>
    public void SetValue(int value)
    {
        var before = Value;
        if (!Platform.IsTOSAgreed || value <= before || IsTimeout) return;
        Remember.Set(key + "_Value", value);
        Guarded.Raise(OnChangeValue, key, value); // the player may just be paying
        if (Type != ActionEventType.INST) AnalyticsHelper.LogEvent(key, EventParameters.CreateDictFromValues([value]), Listeners & AnalyticsHelper.Usual);
        var told = Math.Max(before, Preferences.Current.GetInt(key + "_SendValue"));
        foreach (var step in allowedPostfixes.Where(step => step > told && step <= value))
        {
            AnalyticsHelper.LogEvent($"{key}_{step}", EventParameters.CreateDictFromValues([1]), Listeners);
            Guarded.Raise(OnSendEvent, key, value);
        }
    }

    /// <summary>Begins anew. What was told stays so.</summary>
    public void Reset()
    {
        Remember.Set(key + "_SendValue", Math.Max(Value, Preferences.Current.GetInt(key + "_SendValue")));
        Remember.Set(key + "_Value", 0);
        Guarded.Raise(OnResetValue, key, 0);
    }

    /// <summary>Adds to what is counted in cents.</summary>
    /// <param name="price">In dollars. Parts of a cent add up.</param>
    public void AddPrice(float price)
    {
        if (!Platform.IsTOSAgreed) return;
        var total = Preferences.Current.GetFloat(key + "_TotalPrice") + price;
        Remember.Set(key + "_TotalPrice", total);
        SetValue((int)(total * 100));
    }
}
