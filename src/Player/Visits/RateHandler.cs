namespace Coppermere.Player;

/// <summary>Asks players for a rating after every 20th level, at most once a day, and never again once they have given one.</summary>
public static class RateHandler
{
    private const string DidRateKey = "DID_RATE";
    private const string DailyRateLastShowDateKey = "DAILY_RATE_LAST_SHOW_DATE";
    private const int ShowRateEveryLevelCount = 20;

    public static bool DidRate
    {
        get => PreferencesHelper.GetBool(DidRateKey);
        set => PreferenceSaver.Set(DidRateKey, value);
    }

    public static bool DidShowRateToday
    {
        get => PreferencesHelper.GetDidToday(DailyRateLastShowDateKey);
        set
        {
            PreferencesHelper.SetDidToday(DailyRateLastShowDateKey, value);
            Preferences.Current.Save();
        }
    }

    public static bool CanShowRatePopup() =>
        !DidRate && !DidShowRateToday
        && PlayerInfo.HighestClearedLevelIndex is > 0 and var level && level % ShowRateEveryLevelCount == 0;

    public static void SetShowRate() => DidShowRateToday = true;
}
