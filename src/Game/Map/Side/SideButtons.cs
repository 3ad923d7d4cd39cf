using HeartSystem;
using Utility;
using VovUzorudid.Helios;
using VovUzorudid.Store;

namespace Custom;

/// <summary>The buttons at the sides of the map. Whoever makes an offer or an event adds its row here.</summary>
internal sealed class SideButtons : Part
{
    /// <summary>The button of the treasure hunt.</summary>
    public const string Treasure = "Treasure";

    private const float BetweenLooks = 0.5f; // seconds
    private const int MostButtons = 6; // in a column: the page of events and the shop have the others

    /// <summary>What is the player's.</summary>
    private static readonly SideButton[] Left =
    [
        new("Daily", () => "calendar", () => "Gift", () => DailyRewardManager.IsOpen, () => DailyRewardPopup.Kind.Show(null))
        {
            Badge = () => DailyRewardManager.CanReceive ? 1 : 0,
        },
        new("Spin", () => "item_spin", () => "Spin", () => DailySpinManager.SpinCount > 0, () => DailySpinPopup.Kind.Show(null))
        {
            Badge = () => DailySpinManager.SpinCount,
        },
        new("Streak", () => WinStreakManager.GetCrownSpriteName(Math.Max(1, WinStreakManager.GetWinStreak())), () => $"{WinStreakManager.GetWinStreak()}/{WinStreakManager.MaxWinStreak}",
            () => WinStreakManager.CanShowEvent, () => CollectEventPopup.Open(WinStreakPopup.Kind)),
        new("Pass", () => "pass_ticket", () => "Pass", () => PremiumPassManager.Plan.IsOpen, () => PremiumPassPopup.Kind.Show(null)) { Badge = () => PremiumPassManager.PrizesLeft },
        new(Treasure, () => TreasureHuntManager.State == TreasureHuntState.FAILED_CHEST_KEY ? "treasure_chest_small" : "treasure_key", UntilKeyIsGone,
            () => TreasureHuntNews.Current.KnownState is TreasureHuntState.REQUIRE_CHEST_KEY or TreasureHuntState.FAILED_CHEST_KEY, () => TreasureHuntPopup.Kind.Show(null)),
        SideButton.Of(DailyQuestManager.Instance, "Quest", DailyQuestPopup.Kind),
        new("Mail", () => "item_mail", () => "Mail", () => MailBox.SavedHeartCount > 0, () => MailBoxPopup.Kind.Show(null)) { Badge = () => MailBox.SavedHeartCount },
        new("Save", () => "cloud_save", () => "Save", () => HeliosHelper.IsReadyToSocialLogin, () => SaveYourProgressPopup.Kind.Show(null)),
    ];

    /// <summary>What he can get.</summary>
    private static readonly SideButton[] Right =
    [
        new("Video", () => "item_video", () => "Films", () => !Tallyman.IsRich && RewardVideo.IsLeft && RewardVideoAds.IsAvailableRewardVideoAd, () => RewardVideoPopup.Kind.Show(null)),
        SideButton.Of(CandyDayManager.Instance, "Fruits", CandyDayPopup.Kind),
        .. SeasonQuestManager.All.Select(quest => SideButton.Of(quest, quest.Name, SeasonQuestPopup.KindOf(quest))),
        SideButton.Of(GoldTicketManager.Instance, "Tickets", GoldTicketPopup.Kind),
        .. RankingEvent.All.Select(Ranking),
        new("PiggyBank", () => "piggy_bank", () => PiggyBankManager.IsFull ? "Full" : $"{PiggyBankManager.GetCoins()}", () => PiggyBankManager.Plan.IsOpen, () => PiggyBankPopup.Kind.Show(null)),
        new("Beginner", () => "bundle_beginner", () => "Bundle", () => !HasBoughtBeginner, () => BundlePopup.Kind.Show(BundleOffers.Beginner)) { Ribbon = "5X" },
        new("Season", () => "season_gift_" + Season.Current!.Look, () => Write(Season.Current!.Plan.To - DateTimeWrapper.Now),
            () => PlayerInfo.HasCleared(1) && SeasonShelf.Bundles.Count > 0, () => EventStorePopup.Kind.Show(null)),
        Offer("Weekend", "bundle_weekend", BundleOffers.Weekend, () => HasBoughtBeginner && BundleOffers.IsWeekend),
        Offer("LevelClear", "bundle_level_clear", LevelClearBundle.BundleId, () => HasBoughtBeginner && !BundleOffers.IsWeekend && LevelClearBundle.IsActive),
    ];

    private readonly List<SidePlace>[] _columns = [.. new[] { Left, Right }.Select(buttons => buttons.Select(button => new SidePlace(button)).ToList())];
    private double _nextLook;

    public SideButtons() : base("SideButtons", Box.Fill()) => Add(
        Column(_columns[0], Box.TopLeft(92, 800, 12, 128)),
        Column(_columns[1], Box.TopRight(92, 800, 12, 128)));

    private static bool HasBoughtBeginner => Tallyman.CountPurchases(BundleOffers.Beginner) > 0;

    /// <summary>Where a button stands, in the world. If it has just got a reason to come, it comes now.</summary>
    public Vector2 PlaceOf(string name)
    {
        Look();
        var button = _columns.SelectMany(places => places).FirstOrDefault(place => place.Thing.Name == name)?.Thing;
        button?.Parent!.Find<Column>()!.Settle();
        return (button ?? Thing).WorldPosition;
    }

    protected override void OnEnabled() => Look();

    protected override void OnUpdate()
    {
        if (Clock.Now >= _nextLook) Look();
    }

    // One that ends: below it stands when.
    private static SideButton Offer(string name, string picture, string bundleId, Func<bool> isShown) =>
        new(name, () => picture, () => BundleOffers.GetTimerKey(bundleId) is { } key ? Write(LocalTimerManager.GetTimer(key)!.Span) : "", isShown, () => BundlePopup.Kind.Show(bundleId));

    private static string Write(TimeSpan left) => LocalTimerManager.ToString(left, TimerDisplayFormat.Bundle);

    private static SideButton Ranking(RankingEvent ranking) => new(ranking.Id, () => RankingLook.Of(ranking).Picture,
        () => Rankings.Of(ranking).GetState() switch { RankingManager.State.STARTED => "Join!", RankingManager.State.JOINED => $"{Rankings.Of(ranking).Score}", _ => "Result" },
        () => Rankings.Of(ranking).GetState() != RankingManager.State.NONE, () => RankingPopup.Open(ranking))
    {
        Badge = () => Rankings.Of(ranking).GetState() == RankingManager.State.ENDED ? 1 : 0,
    };

    private static string UntilKeyIsGone() => TreasureHuntManager.State switch
    {
        TreasureHuntState.REQUIRE_CHEST_KEY => LocalTimerManager.ToString(LocalTimerManager.GetTimer(TreasureHuntManager.TimerKey)!.Span, TimerDisplayFormat.Event),
        TreasureHuntState.FAILED_CHEST_KEY => "Locked",
        _ => "Found!", // the player is about to see it
    };

    private static Thing Column(IEnumerable<SidePlace> buttons, Box place)
    {
        var column = new Thing("Column", place, new Column(gap: 18) { Align = Align.Top });
        foreach (var button in buttons) column.Add(button);
        return column;
    }

    private void Look()
    {
        _nextLook = Clock.Now + BetweenLooks;
        foreach (var places in _columns)
        {
            var room = MostButtons;
            places.Refresh(place =>
            {
                place.Look(room > 0);
                if (place.Thing.Active) room--;
            });
        }
    }
}
