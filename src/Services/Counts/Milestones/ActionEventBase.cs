using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Counter for an action that players repeat, such as winning a level. Logs an event once for each milestone reached.</summary>
/// <param name="key">Prefix of the event names.</param>
/// <param name="allowedPostfixes">The milestones in ascending order. Each is the suffix of its event name.</param>
public sealed class ActionEventBase(string key, params IReadOnlyList<int> allowedPostfixes)
{
    /// <summary>Raised when the value has grown. Passes the counter's key and the new value.</summary>
    public event Action<string, int>? OnChangeValue;

    /// <summary>Raised when the counter was restarted. Passes its key and 0.</summary>
    public event Action<string, int>? OnResetValue;

    /// <summary>Raised when a milestone was logged. Passes the key and the value that reached it.</summary>
    public event Action<string, int>? OnSendEvent;

    public string Key => key;

    public ActionEventType Type { get; init; } = ActionEventType.LT;

    public ANALYTICS_TYPE Listeners { get; init; } = ANALYTICS_TYPE.ALL;

    /// <summary>The time after the installation in which this counter is logged has ended.</summary>
    public bool IsTimeout => Type switch
    {
        ActionEventType.INST => !ActionEventCV30Base.IsFirstDay,
        ActionEventType.D7 => Profile.DaysAfterInstall >= 7,
        ActionEventType.D10 => Profile.DaysAfterInstall >= 10,
        _ => false,
    };

    public int FirstPostfixValue => allowedPostfixes[0];

    public int Value => Preferences.Current.GetInt(key + "_Value");

    /// <summary>Ignores values that aren't larger than the current one.</summary>
    public void SetValue(int value)
    {
        var before = Value;
        if (!Platform.IsTOSAgreed || value <= before || IsTimeout) return;
        PreferenceSaver.Set(key + "_Value", value);
        Guarded.Raise(OnChangeValue, key, value); // a faulty listener must not disturb the caller, which may be a purchase
        if (Type != ActionEventType.INST)
            AnalyticsHelper.LogEvent(key, EventParameters.CreateDictFromValues([value]), Listeners & AnalyticsHelper.DefaultReceivers);
        var logged = Math.Max(before, Preferences.Current.GetInt(key + "_SendValue"));
        foreach (var step in allowedPostfixes.Where(step => step > logged && step <= value))
        {
            AnalyticsHelper.LogEvent($"{key}_{step}", EventParameters.CreateDictFromValues([1]), Listeners);
            Guarded.Raise(OnSendEvent, key, value);
        }
    }

    /// <summary>Restarts the counter. Milestones that were logged aren't logged again.</summary>
    public void Reset()
    {
        PreferenceSaver.Set(key + "_SendValue", Math.Max(Value, Preferences.Current.GetInt(key + "_SendValue")));
        PreferenceSaver.Set(key + "_Value", 0);
        Guarded.Raise(OnResetValue, key, 0);
    }

    /// <summary>Adds to a counter in cents.</summary>
    /// <param name="price">In dollars. Fractions of a cent are kept and add up.</param>
    public void AddPrice(float price)
    {
        if (!Platform.IsTOSAgreed) return;
        var total = Preferences.Current.GetFloat(key + "_TotalPrice") + price;
        PreferenceSaver.Set(key + "_TotalPrice", total);
        SetValue((int)(total * 100));
    }
}
