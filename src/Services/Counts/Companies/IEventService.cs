namespace VovUzorudid.AnalyticsBase;

/// <summary>Another company that is told of events. It may be away, slow or broken.</summary>
public interface IEventService
{
    /// <summary>Called when there is something to tell, and again after a stop.</summary>
    /// <returns>Whether it is there.</returns>
    Task<bool> Start();

    void LogEvent(string eventName, EventParameters parameters);

    /// <summary>The player has withdrawn his consent.</summary>
    void Stop();
}
