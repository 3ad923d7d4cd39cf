namespace VovUzorudid.AnalyticsBase;

/// <summary>Names of events that several parts of the game know.</summary>
public static class Constants
{
    public const string SESSION_EVENT = "session";
    public const string ACCOUNT_DELETION = "account_deletion";

    /// <summary>Followed by the level, up to <see cref="MAX_FUNNEL_LEVEL"/>. So is the next one.</summary>
    public const string ENTER_LEVEL = "enter_level";
    public const string CLEARED_LEVEL = "cleared_level";

    /// <summary>Most players who leave do so before it.</summary>
    public const int MAX_FUNNEL_LEVEL = 5;

    /// <summary>What is counted from the first day on.</summary>
    public static class AEO_Events
    {
        /// <summary>How long, from 1 to 63.</summary>
        public const string FIRSTDAY_PLAY_TIME = "AEO_SKAN";

        /// <summary>Minutes, in tens.</summary>
        public const string PLAY_TIME = "AEO_PTIME";

        /// <summary>On one day.</summary>
        public const string SESSION = "AEO_SESS";
        public const string CLEAR_LEVEL = "AEO_LEVEL";
        public const string CONTINUE = "AEO_CONT";
        public const string INTERSTITIAL = "AEO_INADS";
        public const string VIDEO = "AEO_RVADS";

        /// <summary>Cents.</summary>
        public const string PURCHASE = "AEO_PURCHASE";

        /// <summary>Cents.</summary>
        public const string GAIN_COIN_PRICE = "AEO_GETC";

        /// <summary>Cents.</summary>
        public const string USE_COIN_PRICE = "AEO_USEC";
    }
}
