using Tarnwick;
using VelModule.TimeUtility;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Logs an extra event, once, if a player reaches a given value on the first day.</summary>
/// <param name="relatedEvent">The counter to watch. Its first milestone is the limit, unless the remote configuration sets another.</param>
internal sealed class ActionEventCV30Base(ActionEventBase relatedEvent)
{
    private readonly string _key = relatedEvent.Key + "_CV30";

    public static bool IsFirstDay => ServerTime.DeviceTime() - Profile.InstallTime < TimeSpan.FromDays(1);

    private int BoundaryForSend =>
        RemoteConfiguration.Get<ActionEventConfig?[]>("ActionEventConfigDataSet")?.FirstOrDefault(config => config?.Key == _key)?.Boundary
        ?? relatedEvent.FirstPostfixValue;

    public void OnChangeRelatedEvent(string key, int value)
    {
        if (Preferences.Current.GetInt(_key + "_Value") != 0 || !IsFirstDay || value < BoundaryForSend) return;
        PreferenceSaver.Set(_key + "_Value", 1);
        AnalyticsHelper.LogEvent(_key, EventParameters.CreateDictFromValues([1]), relatedEvent.Listeners);
    }
}
