namespace Custom;

/// <summary>The popups that come by themselves when the player enters the map.</summary>
internal static class Greetings
{
    private const string EnterCountKey = "LevelSceneEnter"; // of today
    private const int EntryWithOffer = 2; // of a day

    private static readonly (Func<bool> IsDue, Func<Task> Queue)[] All =
    [
        (() => TodayEnterCount == 1 && (ThemeInfo.IsDamaged || LevelFiles.IsDifficultyDamaged), () => Notice.DamagedGame.Kind.Queue(null)),
        (() => Director.Instance.IsRenewalUpdate && Gift.Renewal.IsDue(), () => Notice.RenewalUpdate.Kind.Queue(null)),
        (() => Director.Instance.NeedShowUpdatePopup && UpdatePopup.CanShow, () => UpdatePopup.Kind.Queue(null)),
        (Gift.WelcomeBack.IsDue, () => Notice.WelcomeBack.Kind.Queue(null)),
        (() => DailyRewardManager.CanReceive, () => DailyRewardPopup.Kind.Queue(null)),
        (() => TodayEnterCount == EntryWithOffer && Offer is not null, () => BundlePopup.Kind.Queue(Offer!)),
    ];

    /// <summary>How often the player has come to the map today.</summary>
    public static int TodayEnterCount => PreferencesHelper.GetCountToday(EnterCountKey);

    private static string? Offer => BundleOffers.GetBundleIdCanShowOnEnterLevelPage();

    /// <summary>One after another, in the order of the table.</summary>
    public static void Queue()
    {
        PreferencesHelper.AddCountToday(EnterCountKey, 1);
        foreach (var (_, queue) in All.Where(greeting => greeting.IsDue()).ToArray()) queue().Forget();
    }
}
