using Utility;

namespace VovUzorudid.Store;

/// <summary>When the game offers a bundle by itself, so that nobody is bothered by one too often.</summary>
public static class BundleOffers
{
    /// <summary>Each player can buy it once.</summary>
    public const string Beginner = "beginnersbundle";

    public const string Weekend = "weekendbundle";

    internal const int BeginnerLevel = 8; // has to be won

    private const string Any = "any";

    private static readonly TimeSpan Rest = TimeSpan.FromMinutes(15); // also over midnight
    private static readonly TimeSpan LongRest = TimeSpan.FromHours(6);

    public static bool IsWeekend => DateTimeWrapper.Today.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;

    /// <summary>Only who has never bought one gets it.</summary>
    public static string? GetCurrentBeginnerBundleId() =>
        PlayerInfo.HasCleared(BeginnerLevel) && Tallyman.CountPurchases(Beginner) == 0 ? Beginner : null;

    public static bool CanShowWeekendPopup() => IsWeekend && !PreferencesHelper.GetDidToday(KeyOf(Weekend));

    /// <summary>What a player is offered who comes to the map. Null for none, as when he has just seen another.</summary>
    public static string? GetBundleIdCanShowOnEnterLevelPage() =>
        PreferencesHelper.GetDidWithinTime(KeyOf(Any), Rest) ? null : CanShowWeekendPopup() ? Weekend : BeginnerFrom(level: 15);

    /// <summary>What a player is offered who has won a level. Null for none.</summary>
    public static string? GetBundleIdCanShowOnClear() => BeginnerFrom(level: 9);

    /// <summary>What a player is offered who leaves a level. Null for none.</summary>
    public static string? GetBundleIdCanShowOnExit() =>
        GetCurrentBeginnerBundleId() ?? (!PlayerInfo.HasCleared(BeginnerLevel) ? null : IsWeekend ? Weekend : DontGiveUp.BundleId);

    /// <summary>An offer that ends soon may come again unasked, but not to a player who has just left it.</summary>
    public static bool CanShowForce(string bundleId) =>
        !PreferencesHelper.GetDidWithinTime(GetCloseCheckKey(bundleId), LongRest)
        && PlayerInfo.HasCleared(BeginnerLevel) && LocalTimerManager.IsRunning(TimerKeyOf(bundleId));

    /// <summary>The player has closed it.</summary>
    public static void SetDidLeaveNow(string bundleId) => PreferencesHelper.SetDidNow(GetCloseCheckKey(bundleId), true);

    public static void SetDidShowNow(string bundleId)
    {
        PreferencesHelper.SetDidNow(KeyOf(bundleId), true);
        PreferencesHelper.SetDidNow(KeyOf(Any), true);
        Preferences.Current.Save();
    }

    /// <summary>The timer that runs until the offer ends. Null for one that stays.</summary>
    public static string? GetTimerKey(string bundleId)
    {
        var key = TimerKeyOf(bundleId);
        if (bundleId == Weekend && IsWeekend && !LocalTimerManager.IsRunning(key)) SetTimer(bundleId, TimeHelper.GetNextMonday());
        return LocalTimerManager.IsRunning(key) ? key : null;
    }

    /// <summary>Tells when the offer ends.</summary>
    public static void SetTimer(string bundleId, DateTime end) => LocalTimerManager.SetTimer(TimerKeyOf(bundleId), end);

    public static void RemoveTimer(string bundleId) => LocalTimerManager.RemoveTimer(TimerKeyOf(bundleId));

    /// <summary>Offers that the player has bought leave him in peace for a while.</summary>
    internal static void SetBought(string bundleId)
    {
        if (bundleId == HardLevelBundle.BundleId) HardLevelBundle.Instance.SetPurchased();
        else if (bundleId == DontGiveUp.BundleId) DontGiveUp.Instance.SetPurchased();
        else if (bundleId == LevelClearBundle.BundleId) LevelClearBundle.Instance.SetPurchased();
    }

    private static string? BeginnerFrom(int level) =>
        PlayerInfo.HasCleared(level) && GetCurrentBeginnerBundleId() is { } id
        && !PreferencesHelper.GetDidToday(KeyOf(id)) && !PreferencesHelper.GetDidWithinTime(KeyOf(id), Rest) ? id : null;

    private static string GetCloseCheckKey(string bundleId) => $"BUNDLE_POPUP_{bundleId}_FORCE_CLOSE_KEY";

    private static string TimerKeyOf(string bundleId) => "BUNDLE_TIMER_KEY_" + bundleId;

    private static string KeyOf(string bundleId) => "BUNDLE_SHOW_DATETIME_" + bundleId;
}
