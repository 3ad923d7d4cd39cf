using Coppermere.Storage;
using Tarnwick;

namespace VovUzorudid.AnalyticsBase;

/// <summary>It is worth a word of its own, once, if a player comes far on his first day.</summary>
/// <param name="relatedEventKey">What he does.</param>
/// <param name="firstPostfixValue">How far, if the makers say nothing else.</param>
internal sealed class ActionEventCV30Base(string relatedEventKey, int firstPostfixValue)
{
    private readonly string _key = relatedEventKey + "_CV30";

    public static bool IsFirstDay => DateTime.UtcNow - Profile.InstallTime < TimeSpan.FromDays(1);

    private int BoundaryForSend =>
        RemoteConfiguration.Get<ActionEventConfig[]>("ActionEventConfigDataSet")?.FirstOrDefault(config => config.Key == _key)?.Boundary ?? firstPostfixValue;

    public void OnChangeRelatedEvent(int value)
    {
        if (Preferences.Current.GetInt(_key + "_Value") != 0 || !IsFirstDay || value < BoundaryForSend) return;
        Remember.Set(_key + "_Value", 1);
        AnalyticsHelper.LogEvent(_key, EventParameters.CreateDictFromValues([1]), ANALYTICS_TYPE.ALL);
    }
}
