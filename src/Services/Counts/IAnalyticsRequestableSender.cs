namespace VovUzorudid.AnalyticsBase;

/// <summary>Asks a server for each event, and can be told to leave it in peace.</summary>
public interface IAnalyticsRequestableSender
{
    /// <summary>Milliseconds between two rounds of requests.</summary>
    int Interval { set; }

    /// <summary>Most requests of a round.</summary>
    int RequestCountAtOnce { set; }
}
