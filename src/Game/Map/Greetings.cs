using Tarnwick;
using Tarnwick.Promotion;
using VelModule.CommonLog;
using VelModule.StoreUpdateBase;
using VelModule.TWConsent;
using VovUzorudid.Core;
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
        (() => StoreUpdateChecker.MustUpdate, () => Notices.MustUpdate.Queue()),
        (() => MirrorleafHelper.HasQuestion, () => Task.CompletedTask), // which comes by itself
        (() => TodayEnterCount == 1 && (ThemeInfo.IsDamaged || LevelDifficultyHelper.IsDamaged), () => Notices.DamagedGame.Queue()),
        (() => ConfigurationTable.IsDamaged && !World.Current.The<State>().HasToldOfSettings, TellOfSettings),
        (() => StoreUpdateChecker.IsNeedUpdate() && !BasePopupHandler.DidShowToday(Notices.StoreUpdate.Name), () => Notices.StoreUpdate.Queue()),
        (() => VersionNews.Current.IsRenewalUpdate && Gift.Renewal.IsDue(), () => Notices.RenewalUpdate.Queue()),
        (() => VersionNews.Current.NeedShowUpdatePopup && UpdatePopup.CanShow, () => UpdatePopup.Kind.Queue()),
        (Gift.WelcomeBack.IsDue, () => Notices.WelcomeBack.Queue()),
        (Gift.Free.IsDue, () => Notices.FreeGift.Queue()),
        (() => TreasureHuntNews.Current.Info is not null, () => Task.CompletedTask), // the map itself tells something
        Of(GameEvents.DailyGift),
        (() => !Platform.IsShownTOSAgreed && MayAsk, TWConsentHelper.BeginAsync),
        (() => AdManager.Instance.ImpressionCount > 0 && !Platform.IsShownTargetingAdsAgreed && Platform.IsNeedTargetingAdsAgree() && MayAsk,
            TWConsentHelper.BeginCmpAsync),
        .. GameEvents.All.Where(one => one != GameEvents.DailyGift).Select(Of),
        (() => TodayEnterCount >= EntryWithOffer && Offer is not null, Propose),
    ];

    /// <summary>How often the player has come to the map today.</summary>
    public static int TodayEnterCount => PreferencesHelper.GetCountToday(EnterCountKey);

    private static bool MayAsk => PlayerInfo.HighestClearedLevelIndex >= LevelsBeforeQuestions && !BasePopupHandler.DidShowToday(ConsentPopup.Kind.Name);

    private static string? Offer => BundleOffers.GetBundleIdCanShowOnEnterLevelPage();

    /// <summary>At each start: whoever mends the file looks again whether it is right.</summary>
    private static Task TellOfSettings()
    {
        World.Current.The<State>().HasToldOfSettings = true;
        return Notices.DamagedSettings.Queue();
    }

    private static Task Propose()
    {
        ChanceInfoLogger.Current.Announce(nameof(BundlePopup), How.START_EXPOSURE);
        return BundlePopup.Kind.Queue(Offer!);
    }

    /// <summary>The first in the order of the table that has a reason.</summary>
    public static void Queue()
    {
        if (PopupManager.CurrentPopup is not null) return; // the map has changed behind it: the player was here all the time
        PreferencesHelper.AddCountToday(EnterCountKey, 1);
        Gift.RememberVisit(); // he may never put the game aside
        foreach (var (isDue, queue) in All)
        {
            var isFound = false;
            Guarded.Call(isDue, isDue => isFound = isDue());
            if (!isFound) continue;
            queue().Forget();
            return;
        }
    }

    private static (Func<bool> IsDue, Func<Task> Queue) Of(GameEvent one) => (one.IsNews, () => LevelPage.Open(one));

    private sealed class State
    {
        public bool HasToldOfSettings { get; set; }
    }
}
