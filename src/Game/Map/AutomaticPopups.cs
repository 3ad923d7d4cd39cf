using Tarnwick;
using Tarnwick.Promotion;
using VelModule.CommonLog;
using VelModule.StoreUpdateBase;
using VelModule.TWConsent;
using VovUzorudid.Core;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>
/// Popups that open by themselves when the player enters the map, at most one each time. Most of the popups that have to wait can be
/// found by the badge on their button.
/// </summary>
internal static class AutomaticPopups
{
    private const string EnterCountKey = "LevelSceneEnter"; // storage key of the number of times the player has entered the map today
    private const int FirstEntryWithOffer = 2; // offers open from the second time a day that the player enters the map
    private const int LevelsBeforeQuestions = 3; // number of levels to win before the player is asked for consent

    private static readonly (Func<bool> IsDue, Func<Task> Queue)[] All =
    [
        (() => StoreUpdateChecker.MustUpdate, () => Notices.MustUpdate.Queue()),
        (() => MirrorleafHelper.HasConflict, () => Task.CompletedTask), // queues nothing, because the question about the two saved games opens by itself
        (() => TodayEnterCount == 1 && (ThemeInfo.IsDamaged || LevelDifficultyHelper.IsDamaged), () => Notices.DamagedGame.Queue()),
        (() => ConfigurationTable.IsDamaged && !World.Current.GetSingleton<State>().HasReportedSettings, ReportDamagedSettings),
        (() => StoreUpdateChecker.IsNeedUpdate() && !BasePopupHandler.DidShowToday(Notices.StoreUpdate.Name), () => Notices.StoreUpdate.Queue()),
        (() => VersionMigration.Current.IsRenewalUpdate && Gift.Renewal.IsDue(), () => Notices.RenewalUpdate.Queue()),
        (() => VersionMigration.Current.NeedShowUpdatePopup && UpdatePopup.CanShow, () => UpdatePopup.Kind.Queue()),
        (Gift.WelcomeBack.IsDue, () => Notices.WelcomeBack.Queue()),
        (Gift.Free.IsDue, () => Notices.FreeGift.Queue()),
        (() => TreasureHuntNews.Current.Info is not null, () => Task.CompletedTask), // queues nothing, because the map shows this news
        Of(GameEvents.DailyGift),
        (() => !Platform.IsShownTOSAgreed && CanAsk, TWConsentHelper.BeginAsync),
        (() => AdManager.Instance.ImpressionCount > 0 && !Platform.IsShownTargetingAdsAgreed && Platform.IsNeedTargetingAdsAgree() && CanAsk,
            TWConsentHelper.BeginCmpAsync),
        .. GameEvents.All.Where(gameEvent => gameEvent != GameEvents.DailyGift).Select(Of),
        (() => TodayEnterCount >= FirstEntryWithOffer && Offer is not null, ShowOffer),
    ];

    /// <summary>Number of times the player has entered the map today.</summary>
    public static int TodayEnterCount => PreferencesHelper.GetCountToday(EnterCountKey);

    private static bool CanAsk =>
        PlayerInfo.HighestClearedLevelIndex >= LevelsBeforeQuestions && !BasePopupHandler.DidShowToday(ConsentPopup.Kind.Name);

    private static string? Offer => BundleOffers.GetBundleIdCanShowOnEnterLevelPage();

    /// <summary>Reports damaged settings once after each start, so that a corrected file can be checked at once.</summary>
    private static Task ReportDamagedSettings()
    {
        World.Current.GetSingleton<State>().HasReportedSettings = true;
        return Notices.DamagedSettings.Queue();
    }

    private static Task ShowOffer()
    {
        ChanceInfoLogger.Current.Announce(nameof(BundlePopup), How.START_EXPOSURE);
        return BundlePopup.Kind.Queue(Offer!);
    }

    /// <summary>Queues the first popup of <see cref="All"/> that is due.</summary>
    public static void Queue()
    {
        if (PopupManager.CurrentPopup is not null) return; // not a visit: the map was redrawn below a popup, or opened to report a damaged level
        PreferencesHelper.AddCountToday(EnterCountKey, 1);
        Gift.RememberVisit(); // also called when the game is paused, but some players never pause it
        foreach (var (isDue, queue) in All)
        {
            var isDueNow = false;
            Guarded.Call(isDue, check => isDueNow = check());
            if (!isDueNow) continue;
            queue().Forget();
            return;
        }
    }

    private static (Func<bool> IsDue, Func<Task> Queue) Of(GameEvent gameEvent) => (gameEvent.OpensAutomatically, () => LevelPage.Open(gameEvent));

    private sealed class State
    {
        public bool HasReportedSettings { get; set; }
    }
}
