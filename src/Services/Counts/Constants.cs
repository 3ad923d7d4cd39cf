namespace VovUzorudid.AnalyticsBase;

/// <summary>Names of analytics events that several parts of the game use.</summary>
public static class Constants
{
    public const string SESSION_EVENT = "session";
    public const string ACCOUNT_DELETION = "account_deletion";

    /// <summary>Prefix, followed by the level number, for levels up to <see cref="MAX_FUNNEL_LEVEL"/>.</summary>
    public const string ENTER_LEVEL = "enter_level";

    /// <inheritdoc cref="ENTER_LEVEL"/>
    public const string CLEARED_LEVEL = "cleared_level";

    /// <summary>Last level whose start and victory are logged as events of their own. Most players who give up the game do so before it.</summary>
    public const int MAX_FUNNEL_LEVEL = 5;

    /// <summary>Keys of the counters in <see cref="ActionEventManager"/>, which are also the names of their events.</summary>
    public static class AEO_Events
    {
        /// <summary>Playing time on the first day, as a value from 1 to 62 (see <see cref="Skan"/>).</summary>
        public const string FIRSTDAY_PLAY_TIME = "AEO_SKAN";

        /// <summary>Playing time in minutes since the installation, rounded down to tens.</summary>
        public const string PLAY_TIME = "AEO_PTIME";

        /// <summary>Highest number of sessions that the player has had in one day.</summary>
        public const string SESSION = "AEO_SESS";
        public const string CLEAR_LEVEL = "AEO_LEVEL";
        public const string CONTINUE = "AEO_CONT";
        public const string INTERSTITIAL = "AEO_INADS";
        public const string VIDEO = "AEO_RVADS";

        /// <summary>Total price of the player's purchases, in cents.</summary>
        public const string PURCHASE = "AEO_PURCHASE";

        /// <summary>Total value of the coins that the player has received, in cents.</summary>
        public const string GAIN_COIN_PRICE = "AEO_GETC";

        /// <summary>Total value of the coins that the player has spent, in cents.</summary>
        public const string USE_COIN_PRICE = "AEO_USEC";
    }
}
