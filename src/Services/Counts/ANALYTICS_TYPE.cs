namespace VovUzorudid.AnalyticsBase;

/// <summary>Who can be told of an event, a bit each.</summary>
[Flags]
public enum ANALYTICS_TYPE
{
    NONE = 0,

    /// <summary>The makers of the game.</summary>
    FLECHET = 1,

    FIREBASE = 4,
    APPSFLYER = 8,

    /// <summary>Companies that bring players.</summary>
    OTHERS = FIREBASE | APPSFLYER,

    ALL = FLECHET | OTHERS,
}
