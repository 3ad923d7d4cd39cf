using Utility;

namespace VovUzorudid.Store;

/// <summary>Decides when to offer bundles, so that players don't see too many offers.</summary>
public static class BundleOffers
{
    /// <summary>ID of the bundle for beginners. Each player can buy it once.</summary>
    public const string Beginner = "beginnersbundle";

    public const string Weekend = "weekendbundle";

    internal const int BeginnerLevel = 8; // level that the player has to win before this offer

    private const string Any = "any";

    private static readonly TimeSpan ShortPause = TimeSpan.FromMinutes(15); // minimum time between two offers, even across midnight
    private static readonly TimeSpan LongPause = TimeSpan.FromHours(6);

    public static bool IsWeekend => DateTimeWrapper.Today.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;

    /// <summary>Null if the player has bought the bundle before, or hasn't won enough levels yet.</summary>
    public static string? GetCurrentBeginnerBundleId() =>
        PlayerInfo.HasCleared(BeginnerLevel) && Tallyman.CountPurchases(Beginner) == 0 ? Beginner : null;

    public static bool CanShowWeekendPopup() => IsWeekend && !PreferencesHelper.GetDidToday(KeyOf(Weekend));

    /// <summary>Returns the bundle to offer on the map. Null if there is none, or if the player has just seen another offer.</summary>
    public static string? GetBundleIdCanShowOnEnterLevelPage() =>
        PreferencesHelper.GetDidWithinTime(KeyOf(Any), ShortPause) ? null : CanShowWeekendPopup() ? Weekend : BeginnerBundleFrom(level: 15);

    public static string? GetBundleIdCanShowOnClear() => BeginnerBundleFrom(level: 9);

    public static string? GetBundleIdCanShowOnExit() =>
        GetCurrentBeginnerBundleId() ?? (!PlayerInfo.HasCleared(BeginnerLevel) ? null : IsWeekend ? Weekend : DontGiveUp.BundleId);

    /// <summary>Whether an offer with a time limit may be shown again. False if the player closed it less than six hours ago.</summary>
    public static bool CanShowForce(string bundleId) =>
        !PreferencesHelper.GetDidWithinTime(GetCloseCheckKey(bundleId), LongPause)
        && PlayerInfo.HasCleared(BeginnerLevel) && LocalTimerManager.IsRunning(TimerKeyOf(bundleId));

    public static void SetClosedNow(string bundleId) => PreferencesHelper.SetDidNow(GetCloseCheckKey(bundleId), true);

    public static void SetDidShowNow(string bundleId)
    {
        PreferencesHelper.SetDidNow(KeyOf(bundleId), true);
        PreferencesHelper.SetDidNow(KeyOf(Any), true);
        Preferences.Current.Save();
    }

    /// <summary>Returns the key of the timer that runs until the offer ends. Null if the offer has no time limit, or has ended.</summary>
    public static string? GetTimerKey(string bundleId)
    {
        var key = TimerKeyOf(bundleId);
        if (bundleId == Weekend && IsWeekend && !LocalTimerManager.IsRunning(key)) SetTimer(bundleId, TimeHelper.GetNextMonday());
        return LocalTimerManager.IsRunning(key) ? key : null;
    }

    public static void SetTimer(string bundleId, DateTime end) => LocalTimerManager.SetTimer(TimerKeyOf(bundleId), end);

    public static void RemoveTimer(string bundleId) => LocalTimerManager.RemoveTimer(TimerKeyOf(bundleId));

    /// <summary>Called after the purchase of a bundle. Pauses the offer for hard or lost levels, or ends the one for won levels.</summary>
    internal static void SetBought(string bundleId)
    {
        if (bundleId == HardLevelBundle.BundleId) HardLevelBundle.Instance.SetPurchased();
        else if (bundleId == DontGiveUp.BundleId) DontGiveUp.Instance.SetPurchased();
        else if (bundleId == LevelClearBundle.BundleId) LevelClearBundle.Instance.SetPurchased();
    }

    private static string? BeginnerBundleFrom(int level) =>
        PlayerInfo.HasCleared(level) && GetCurrentBeginnerBundleId() is { } id
        && !PreferencesHelper.GetDidToday(KeyOf(id)) && !PreferencesHelper.GetDidWithinTime(KeyOf(id), ShortPause) ? id : null;

    private static string GetCloseCheckKey(string bundleId) => $"BUNDLE_POPUP_{bundleId}_FORCE_CLOSE_KEY";

    private static string TimerKeyOf(string bundleId) => "BUNDLE_TIMER_KEY_" + bundleId;

    private static string KeyOf(string bundleId) => "BUNDLE_SHOW_DATETIME_" + bundleId;
}
