using Utility;

namespace Custom;

/// <summary>All events, in the order in which players see them. New events get a row here.</summary>
public static class GameEvents
{
    public static readonly GameEvent DailyGift = new("Daily", "Daily Gift", () => "Come back 7 days in a row\nfor 7 sweet gifts!", () => "gift",
        () => DailyRewardManager.Instance, DailyRewardPopup.Kind, () => ShowPopup(DailyRewardPopup.Kind))
    {
        Icon = () => "calendar",
        OpensAutomatically = () => DailyRewardManager.Instance.CanReceive,
        Side = ButtonSide.Left,
        Caption = () => "Gift",
        PauseTimerKey = () => DailyRewardManager.DidReceivedCurrentReward ? Tomorrow.TimerKey : null,
        CardText = () => "Today's gift",
    };

    public static readonly GameEvent DailySpin = new("Spin", "Daily Spin", () => "Spin the wheel for free\nonce a day!", () => "spinning_wheel",
        () => DailySpinManager.Instance, DailySpinPopup.Kind, () => ShowPopup(DailySpinPopup.Kind))
    {
        OpensAutomatically = () => DailySpinManager.Instance.CanSpin && !BasePopupHandler.DidShowToday(DailySpinPopup.Kind.Name),
        Side = ButtonSide.Left,
        HasButton = () => DailySpinManager.Instance.IsOpen && (!DailySpinManager.ReceivedToday || DailySpinManager.Instance.CanSpin),
        Caption = () => "Spin",
        Field = "event_field_red",
        PauseTimerKey = () => DailySpinManager.Instance.SpinCount == 0 ? Tomorrow.TimerKey : null,
        CardText = () => DailySpinManager.Instance.SpinCount == 1 ? "1 free spin" : $"{DailySpinManager.Instance.SpinCount} spins",
    };

    public static readonly GameEvent WinStreak = new("Streak", "Winning Streak", () => "Win new levels in a row and\nstart the next with gifts!",
        () => $"streak_oven_{Math.Max(1, WinStreakManager.GetWinStreak())}", () => WinStreakManager.Instance, WinStreakPopup.Kind, WinStreakPopup.Kind.Queue)
    {
        Icon = () => WinStreakManager.GetWinStreak() is > 0 and var streak ? WinStreakManager.GetCrownSpriteName(streak) : "streak_oven_1",
        OpensAutomatically = () => WinStreakManager.CanShowEvent
            && (WinStreakManager.GetWinStreak() > WinStreakManager.LastWinStreak || !BasePopupHandler.HaveEverSeen(WinStreakPopup.Kind.Name)),
        Side = ButtonSide.Left,
        HasButton = () => WinStreakManager.CanShowEvent,
        Caption = () => Write(TimeHelper.GetSpanUntil(WinStreakManager.GetEventEndDate())),
        Field = "event_field_red",
        ClosedReason = () => WinStreakManager.CanShowEvent ? null : "Starts on Friday evening",
        Progress = () => (WinStreakManager.GetWinStreak(), WinStreakManager.MaxWinStreak),
        Prize = () => WinStreakManager.GetCrownSpriteName(WinStreakManager.MaxWinStreak),
    };

    public static readonly GameEvent Pass = new("Pass", "Orchard Pass", () => "Every 12 new stars\nwin you a prize!", () => "pass_ticket",
        () => PremiumPassManager.Instance, PremiumPassPopup.Kind, () => ShowPopup(PremiumPassPopup.Kind))
    {
        Side = ButtonSide.Left,
        Caption = () => "Pass",
        Field = "event_field_purple",
        Progress = () => (
            PremiumPassManager.CurrentPassLevel < PremiumPassManager.MaxPassLevel ? PremiumPassManager.GotStars : PremiumPassManager.MaxValuePerLevel,
            PremiumPassManager.MaxValuePerLevel),
        Prize = () => "gift",
    };

    public static readonly GameEvent TreasureHunt = new("Treasure", "Treasure Hunt", () => "", () => "treasure_key",
        () => TreasureHuntManager.Instance, TreasureHuntPopup.Kind, () => ShowPopup(TreasureHuntPopup.Kind))
    {
        OpensAutomatically = () => TreasureHuntManager.IsKeyExpired,
        Icon = () => TreasureHuntManager.State == TreasureHuntState.FAILED_CHEST_KEY ? "treasure_chest_small" : "treasure_key",
        Side = ButtonSide.Left,
        HasButton = () => TreasureHuntNews.Current.KnownState is TreasureHuntState.REQUIRE_CHEST_KEY
            || (TreasureHuntNews.Current.KnownState is TreasureHuntState.FAILED_CHEST_KEY && TreasureHuntPopup.HasNextKey),
        Caption = TreasureHuntCaption,
        HasCard = false, // no card on the event page, because it would be empty without a treasure
    };

    public static readonly GameEvent FruitsDay = GameEvent.Collect("Fruits", "Fruits' Day", FruitsOfDay, () => "basket_full",
        () => CandyDayManager.Instance, CandyDayPopup.Kind) with
    {
        Icon = () => Fruit.Of(CandyDayManager.Instance).Picture,
        Side = ButtonSide.Right,
        Field = "event_field_green",
        ClosedReason = () => CandyDayManager.Instance.GetCurrentStatus() == EventController.Status.NOT_AVAILABLE_DATE ? "Every Monday and Friday" : null,
    };

    public static readonly GameEvent DailyQuest = GameEvent.Collect("Quest", "Daily Quest", () => DailyQuestManager.Instance.GetCurrentQuest().Description,
        () => DailyQuestManager.Instance.GetCurrentQuest().Icon, () => DailyQuestManager.Instance, DailyQuestPopup.Kind) with
    {
        Side = ButtonSide.Left,
    };

    public static readonly GameEvent GoldTickets = GameEvent.Collect("Tickets", "Golden Tickets", () => "Find 5 golden tickets\nin new hard levels!",
        () => "item_gold_ticket", () => GoldTicketManager.Instance, GoldTicketPopup.Kind) with
    {
        Side = ButtonSide.Right,
        Field = "event_field_yellow",
        ClosedReason = () => GoldTicketManager.Instance.GetCurrentStatus() == EventController.Status.NOT_AVAILABLE_DATE ? "Starts on Tuesday" : null,
    };

    public static readonly GameEvent PiggyBank = new("PiggyBank", "Piggy Bank", () => "Every new level you win\nputs coins in it!", () => "piggy_bank",
        () => PiggyBankManager.Instance, PiggyBankPopup.Kind, ShowPiggyBank)
    {
        Icon = () => PiggyBankManager.IsFull ? "piggiypopup_03" : PiggyBankManager.CanBuy ? "piggiypopup_02" : "piggy_bank",
        Side = ButtonSide.Right,
        Caption = () => PiggyBankManager.IsFull ? "Full"
            : PiggyBankManager.IsMaxUp ? $"{PiggyBankManager.GetCoins()}/{PiggyBankManager.GetMaxCoin()}"
            : $"{PiggyBankManager.GetCoins()}",
        Field = "event_field_pink",
        Progress = () => (PiggyBankManager.GetCoins(), PiggyBankManager.GetMaxCoin()),
    };

    public static readonly IReadOnlyList<GameEvent> All =
    [
        DailyGift, DailySpin, WinStreak, Pass, TreasureHunt, FruitsDay, .. Season.All.Select(Of), DailyQuest, GoldTickets,
        .. RankingEvent.All.Select(Of), PiggyBank,
    ];

    public static GameEvent Of(CollectEventController controller) => All.First(gameEvent => gameEvent.CollectController == controller);

    private static GameEvent Of(Season season) =>
        GameEvent.Collect(season.Id, season.Name,
            () => $"Collect {SeasonQuestManager.Of(season).GoalCount} {Fruit.Of(SeasonQuestManager.Of(season)).Plural}\nfor season coins!",
            () => "season_gift_" + season.Look, () => SeasonQuestManager.Of(season), SeasonQuestPopup.KindOf(season)) with
        {
            Side = ButtonSide.Right,
            Icon = () => Fruit.Of(SeasonQuestManager.Of(season)).Picture,
            ButtonIcon = () => "season_gift_" + season.Look, // shows no fruit, because the button would look like that of Fruits' Day
            HasButton = () => SeasonQuestManager.Of(season).GetCurrentStatus()
                is not (EventController.Status.NOT_AVAILABLE_LEVEL or EventController.Status.NOT_AVAILABLE_DATE),
            CardPicture = "season_card_" + season.Look,
            Prize = () => ItemPictures.Of(season.Coin),
            PrizeCount = SeasonQuestManager.Coins,
        };

    private static GameEvent Of(RankingEvent ranking)
    {
        var look = RankingLook.Of(ranking);
        return new(ranking.Id, look.Title, () => look.Task, () => look.Picture,
            () => Rankings.Of(ranking), RankingPopup.KindOf(ranking), () => RankingPopup.Open(ranking))
        {
            Side = ButtonSide.Right,
            HasButton = () => StateOf(ranking) != RankingManager.State.NONE,
            Caption = () => StateOf(ranking) switch
            {
                RankingManager.State.STARTED => "Join!",
                RankingManager.State.JOINED => Write(Rankings.Of(ranking).EndDate - DateTimeWrapper.NowUtc),
                _ => "Result",
            },
            Field = "event_field_purple",
            ClosedReason = () => StateOf(ranking) == RankingManager.State.NONE ? "Starts every 7 hours" : null,
            CardText = () => StateOf(ranking) switch
            {
                RankingManager.State.JOINED => $"{Rankings.Of(ranking).Score} so far",
                RankingManager.State.ENDED => "See how you did!",
                _ => "Join in!",
            },
        };
    }

    private static RankingManager.State StateOf(RankingEvent ranking) => Rankings.Of(ranking).GetState();

    // Returns false, because closing these popups never starts a level.
    private static async Task<bool> ShowPopup<TAnswer>(PopupKind<TAnswer> popup)
    {
        await popup.Queue();
        return false;
    }

    private static async Task<bool> ShowPiggyBank()
    {
        await PiggyBankPopup.Kind.Queue(PiggyBankManager.GetCoins());
        return false;
    }

    private static string FruitsOfDay() => CandyDayManager.Instance.IsAvailableDay
        ? $"Collect {CandyDayManager.Instance.GoalCount} {Fruit.Of(CandyDayManager.Instance).Plural}\nbefore midnight!"
        : "Fill a basket with fruits\nfor coins and a booster!";

    private static string Write(TimeSpan left) => TimerHolder.Write(left, TimerDisplayFormat.Event);

    private static string TreasureHuntCaption() => TreasureHuntManager.State switch
    {
        TreasureHuntState.REQUIRE_CHEST_KEY => Write(LocalTimerManager.GetTimer(TreasureHuntManager.TimerKey)!.Span),
        TreasureHuntState.FAILED_CHEST_KEY => "Locked",
        _ => "Found!", // the player has won the key, but the map hasn't shown it yet
    };
}
