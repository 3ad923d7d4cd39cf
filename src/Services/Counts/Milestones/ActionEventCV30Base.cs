using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

/// <summary>It is worth a word of its own, once, if a player comes far on his first day.</summary>
/// <param name="relatedEvent">What he does. Its first step is far enough, if the makers say nothing else.</param>
internal sealed class ActionEventCV30Base(ActionEventBase relatedEvent)
{
    private readonly string _key = relatedEvent.Key + "_CV30";

    public static bool IsFirstDay => DateTime.UtcNow - Profile.InstallTime < TimeSpan.FromDays(1);

    private int BoundaryForSend =>
        RemoteConfiguration.Get<ActionEventConfig?[]>("ActionEventConfigDataSet")?.FirstOrDefault(config => config?.Key == _key)?.Boundary
        ?? relatedEvent.FirstPostfixValue;

    public void OnChangeRelatedEvent(string key, int value)
    {
        if (Preferences.Current.GetInt(_key + "_Value") != 0 || !IsFirstDay || value < BoundaryForSend) return;
        Remember.Set(_key + "_Value", 1);
        AnalyticsHelper.LogEvent(_key, EventParameters.CreateDictFromValues([1]), relatedEvent.Listeners);
    }
}
