namespace VovUzorudid.AnalyticsBase;

/// <summary>Sender that makes a web request for each event, with adjustable limits.</summary>
public interface IAnalyticsRequestableSender
{
    /// <summary>Pause between two batches of requests, in milliseconds.</summary>
    int Interval { set; }

    /// <summary>Maximum number of requests in a batch.</summary>
    int RequestCountAtOnce { set; }
}
