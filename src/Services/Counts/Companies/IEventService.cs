namespace VovUzorudid.AnalyticsBase;

/// <summary>Third-party analytics service. It may be missing, slow or broken.</summary>
public interface IEventService
{
    /// <summary>Called before the first event, and again after <see cref="Stop"/>.</summary>
    /// <returns>Whether the service is available.</returns>
    Task<bool> Start();

    void LogEvent(string eventName, EventParameters parameters);

    /// <summary>Called when the player withdraws consent.</summary>
    void Stop();
}
