namespace VovUzorudid.AnalyticsBase;

/// <summary>For how long it is worth telling what a player does.</summary>
public enum ActionEventType
{
    /// <summary>On his first day, by the clock. Only the steps are told.</summary>
    INST = 0,

    /// <summary>Always, and whoever counts it begins anew each day.</summary>
    DAILY = 1,

    /// <summary>For a week. So for the next, and ten days.</summary>
    D7 = 2,

    D10 = 3,
    LT = 4,
}
