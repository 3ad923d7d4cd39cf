namespace VovUzorudid.AnalyticsBase;

/// <summary>Takes events to one of those who are told of them.</summary>
public interface IAnalyticsSender
{
    ANALYTICS_TYPE AnalyticsType { get; }

    /// <summary>The player has agreed to it.</summary>
    void SendLog(string eventName, EventParameters parameters);

    /// <summary>The player has withdrawn his consent: what hasn't left yet never does.</summary>
    void Forget();
}
