using static VovUzorudid.AnalyticsBase.Constants;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Analytics events. Each is sent once, if its value, such as the number of levels won, reaches a limit on the player's first day.</summary>
public static class AEO_CV30_Events
{
    public const string PLAY_TIME = AEO_Events.PLAY_TIME + Ending;
    public const string SESSION = AEO_Events.SESSION + Ending;
    public const string CLEAR_LEVEL = AEO_Events.CLEAR_LEVEL + Ending;
    public const string CONTINUE = AEO_Events.CONTINUE + Ending;
    public const string INTERSTITIAL = AEO_Events.INTERSTITIAL + Ending;
    public const string VIDEO = AEO_Events.VIDEO + Ending;
    public const string PURCHASE = AEO_Events.PURCHASE + Ending;
    public const string GAIN_COIN_PRICE = AEO_Events.GAIN_COIN_PRICE + Ending;
    public const string USE_COIN_PRICE = AEO_Events.USE_COIN_PRICE + Ending;

    private const string Ending = "_CV30";
}
