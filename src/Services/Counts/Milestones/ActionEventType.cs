namespace VovUzorudid.AnalyticsBase;

/// <summary>How long after the installation a counter is logged.</summary>
public enum ActionEventType
{
    /// <summary>The first 24 hours. Only milestones are logged, not every new value.</summary>
    INST = 0,

    /// <summary>No time limit. The code that uses the counter must reset it each day.</summary>
    DAILY = 1,

    /// <summary>The first seven days.</summary>
    D7 = 2,

    /// <summary>The first ten days.</summary>
    D10 = 3,

    /// <summary>No time limit.</summary>
    LT = 4,
}
