namespace VovUzorudid.AnalyticsBase;

/// <summary>Sends events to one analytics service.</summary>
public interface IAnalyticsSender
{
    ANALYTICS_TYPE AnalyticsType { get; }

    /// <summary>Called only if the player has agreed to analytics.</summary>
    void SendLog(string eventName, EventParameters parameters);

    /// <summary>Drops all events that haven't been sent. Called when the player withdraws consent.</summary>
    void DropUnsent();
}
