namespace VovUzorudid.Store;

/// <summary>When the game offers a bundle by itself, so that nobody is bothered by one too often.</summary>
public static class BundleOffers
{
    private const string Beginner = "beginnersbundle";
    private const string Weekend = "weekendbundle";
    private const int BeginnerLevel = 8; // has to be won

    private static readonly TimeSpan Rest = TimeSpan.FromMinutes(15); // also over midnight

    /// <summary>Only who has never bought one gets it.</summary>
    public static string? GetCurrentBeginnerBundleId() =>
        PlayerInfo.HasCleared(BeginnerLevel) && Tallyman.CountPurchases(Beginner) == 0 ? Beginner : null;

    public static bool CanShowWeekendPopup() =>
        DateTimeWrapper.Today.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday && !PreferencesHelper.GetDidToday(KeyOf(Weekend));

    /// <summary>For a player who comes to the map. Null for none.</summary>
    public static string? GetBundleIdCanShowOnEnterLevelPage() => CanShowWeekendPopup() ? Weekend : BeginnerFrom(level: 15);

    /// <summary>For a player who has won a level. Null for none.</summary>
    public static string? GetBundleIdCanShowOnClear() => BeginnerFrom(level: 9);

    public static void SetDidShowNow(string bundleId)
    {
        PreferencesHelper.SetDidNow(KeyOf(bundleId), true);
        Preferences.Current.Save();
    }

    private static string? BeginnerFrom(int level) =>
        PlayerInfo.HasCleared(level) && GetCurrentBeginnerBundleId() is { } id
        && !PreferencesHelper.GetDidToday(KeyOf(id)) && !PreferencesHelper.GetDidWithinTime(KeyOf(id), Rest) ? id : null;

    private static string KeyOf(string bundleId) => "BUNDLE_SHOW_DATETIME_" + bundleId;
}
