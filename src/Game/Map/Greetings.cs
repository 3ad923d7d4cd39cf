using Tarnwick;
using Tarnwick.Promotion;
using VelModule.Lynxwood;
using VelModule.StoreUpdateBase;
using VelModule.TWConsent;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>The popups that come by themselves: one each time when the player enters the map. The others wait, most of them behind a badge.</summary>
internal static class Greetings
{
    private const string EnterCountKey = "LevelSceneEnter"; // of today
    private const int EntryWithOffer = 2; // of a day, at the earliest
    private const int LevelsBeforeQuestions = 3; // who is new here wants to play

    private static readonly (Func<bool> IsDue, Func<Task> Queue)[] All =
    [
        (() => MirrorleafHelper.HasQuestion, () => Task.CompletedTask), // which comes by itself
        (() => TodayEnterCount == 1 && (ThemeInfo.IsDamaged || LevelFiles.IsDifficultyDamaged), () => Notice.DamagedGame.Kind.Queue(null)),
        (() => StoreUpdateChecker.IsNeedUpdate() && !BasePopupHandler.DidShowToday(Notice.StoreUpdate.Name), () => Notice.StoreUpdate.Kind.Queue(null)),
        (() => Director.Instance.IsRenewalUpdate && Gift.Renewal.IsDue(), () => Notice.RenewalUpdate.Kind.Queue(null)),
        (() => Director.Instance.NeedShowUpdatePopup && UpdatePopup.CanShow, () => UpdatePopup.Kind.Queue(null)),
        (Gift.WelcomeBack.IsDue, () => Notice.WelcomeBack.Kind.Queue(null)),
        (() => DailyRewardManager.CanReceive, () => DailyRewardPopup.Kind.Queue(null)),
        (() => !Platform.IsShownTOSAgreed && MayAsk, TWConsentHelper.BeginAsync),
        (() => AdManager.Instance.ImpressionCount > 0 && !Platform.IsShownTargetingAdsAgreed && Platform.IsNeedTargetingAdsAgree() && MayAsk, TWConsentHelper.BeginCmpAsync),
        (() => DailySpinManager.SpinCount > 0 && !BasePopupHandler.DidShowToday(DailySpinPopup.Kind.Name), () => DailySpinPopup.Kind.Queue(null)),
        (() => WinStreakManager.CanShowEvent && (WinStreakManager.GetWinStreak() > WinStreakManager.LastWinStreak || !BasePopupHandler.HaveEverSeen(WinStreakPopup.Kind.Name)),
            () => CollectEventPopup.Open(WinStreakPopup.Kind)),
        Of(CandyDayManager.Instance, CandyDayPopup.Kind),
        .. SeasonQuestManager.All.Select(quest => Of(quest, SeasonQuestPopup.KindOf(quest))),
        Of(DailyQuestManager.Instance, DailyQuestPopup.Kind),
        Of(GoldTicketManager.Instance, GoldTicketPopup.Kind),
        (() => TodayEnterCount >= EntryWithOffer && Offer is not null, () => BundlePopup.Kind.Queue(Offer!)),
    ];

    /// <summary>How often the player has come to the map today.</summary>
    public static int TodayEnterCount => PreferencesHelper.GetCountToday(EnterCountKey);

    private static bool MayAsk => PlayerInfo.HighestClearedLevelIndex >= LevelsBeforeQuestions && !BasePopupHandler.DidShowToday(ConsentPopup.Kind.Name);

    private static string? Offer => BundleOffers.GetBundleIdCanShowOnEnterLevelPage();

    /// <summary>The first in the order of the table that has a reason.</summary>
    public static void Queue()
    {
        if (PopupManager.CurrentPopup is not null) return; // the map has changed behind it: the player was here all the time
        PreferencesHelper.AddCountToday(EnterCountKey, 1);
        foreach (var (isDue, queue) in All)
        {
            var isFound = false;
            Guarded.Call(isDue, isDue => isFound = isDue());
            if (!isFound) continue;
            queue().Forget();
            return;
        }
    }

    // It introduces itself once, and tells once when a reward waits.
    private static (Func<bool> IsDue, Func<Task> Queue) Of(CollectEventController target, PopupKind<object?, bool> popup) => (
        () => target.HasReward ? !target.DidCheckClearStatus : target.GetCurrentStatus() == CollectEventController.Status.NORMAL && !BasePopupHandler.HaveEverSeen(popup.Name),
        () => CollectEventPopup.Open(popup));
}
