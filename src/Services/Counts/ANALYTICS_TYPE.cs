namespace VovUzorudid.AnalyticsBase;

/// <summary>Receivers of analytics events, as bit flags.</summary>
[Flags]
public enum ANALYTICS_TYPE
{
    NONE = 0,

    /// <summary>The analytics server of the game's makers.</summary>
    FLECHET = 1,

    FIREBASE = 4,
    APPSFLYER = 8,

    /// <summary>Third-party services for advertising and attribution.</summary>
    OTHERS = FIREBASE | APPSFLYER,

    ALL = FLECHET | OTHERS,
}
