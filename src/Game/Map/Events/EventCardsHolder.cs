namespace Custom;

/// <summary>The page of events: a card for each, the open ones first. Whoever makes an event adds its row here.</summary>
public sealed class EventCardsHolder : Part
{
    private const float BetweenLooks = 0.5f; // seconds

    private static readonly EventCard[] Cards =
    [
        .. SeasonQuestManager.All.Select(Season),
        new("Daily Gift", () => "Come back 7 days in a row\nfor 7 sweet gifts!", null, () => "gift", () => EventPlan.Of(nameof(DailyRewardManager)), () => DailyRewardPopup.Kind.Show(null))
        {
            Pause = () => DailyRewardManager.DidReceivedCurrentReward ? Director.TomorrowTimerKey : null,
            Badge = () => DailyRewardManager.CanReceive ? 1 : 0,
        },
        new("Daily Spin", () => "Spin the wheel for free\nonce a day!", "event_field_red", () => "spinning_wheel", () => EventPlan.Of(nameof(DailySpinManager)), () => DailySpinPopup.Kind.Show(null))
        {
            Pause = () => DailySpinManager.SpinCount == 0 ? Director.TomorrowTimerKey : null,
            Note = () => DailySpinManager.SpinCount == 1 ? "1 free spin" : $"{DailySpinManager.SpinCount} spins",
            Badge = () => DailySpinManager.SpinCount,
        },
        new("Winning Streak", () => "Win new levels in a row and\nstart the next with gifts!", "event_field_red", () => $"streak_oven_{Math.Max(1, WinStreakManager.GetWinStreak())}",
            () => WinStreakManager.Plan, () => CollectEventPopup.Open(WinStreakPopup.Kind))
        {
            ClosedToday = () => WinStreakManager.CanShowEvent ? null : "Starts on Friday evening",
            Progress = () => (WinStreakManager.GetWinStreak(), WinStreakManager.MaxWinStreak),
            Prize = () => WinStreakManager.GetCrownSpriteName(WinStreakManager.MaxWinStreak),
        },
        new("Orchard Pass", () => "Every 12 stars from new\nlevels win you a prize!", "event_field_purple", () => "pass_ticket", () => PremiumPassManager.Plan, () => PremiumPassPopup.Kind.Show(null))
        {
            Progress = () => (PremiumPassManager.GotStars, PremiumPassManager.MaxValuePerLevel),
            Prize = () => "gift",
            Badge = () => PremiumPassManager.PrizesLeft,
        },
        new("Piggy Bank", () => "Every level you win\nputs coins in it!", "event_field_pink", () => "piggy_bank", () => PiggyBankManager.Plan, () => PiggyBankPopup.Kind.Show(null))
        {
            Progress = () => (PiggyBankManager.GetCoins(), PiggyBankManager.GetMaxCoin()),
        },
        .. RankingEvent.All.Select(Ranking),
        EventCard.Of(CandyDayManager.Instance, "Fruits' Day", FruitsOfDay, "event_field_green", () => "basket_full", CandyDayPopup.Kind) with
        {
            ClosedToday = () => CandyDayManager.Instance.GetCurrentStatus() == CollectEventController.Status.NOT_AVAILABLE_DATE ? "Every Monday and Friday" : null,
            Prize = () => Fruit.Of(CandyDayManager.Instance).Picture,
        },
        EventCard.Of(DailyQuestManager.Instance, "Daily Quest", () => DailyQuestManager.Instance.GetCurrentQuest().Description, null,
            () => DailyQuestManager.Instance.GetCurrentQuest().Icon, DailyQuestPopup.Kind),
        EventCard.Of(GoldTicketManager.Instance, "Golden Tickets", () => "Find 5 golden tickets\nin new hard levels!", "event_field_yellow", () => "item_gold_ticket", GoldTicketPopup.Kind) with
        {
            ClosedToday = () => GoldTicketManager.Instance.GetCurrentStatus() == CollectEventController.Status.NOT_AVAILABLE_DATE ? "Starts on Tuesday" : null,
        },
    ];

    private readonly List<EventItem> _eventItems;
    private readonly Thing _list = new("List", Box.Fill(0, 130, 0, 190), new Scroll(Vector2.UnitY), new Column(gap: 12) { Align = Align.Top });
    private double _nextLook;

    public EventCardsHolder(params IReadOnlyList<EventCard> cards) : base("Events", Box.Fill())
    {
        _eventItems = [.. (cards.Count > 0 ? cards : Cards).Select(card => new EventItem(card))];
        foreach (var item in _eventItems) _list.Add(item);
        _list.Add(new Thing("ComingSoon", new Box(640, 220), new Image("event_card_locked"))
        {
            new Thing("Picture", Box.TopLeft(150, 156, 37, 26), new Image("mascot_think") { TakesTouches = false, Shape = ImageShape.Whole }),
            new Thing("Title", Box.TopLeft(380, 44, 232, 54), new Label("More events", 38, GameText.OnCream) { Align = Align.Left }),
            new Thing("Note", Box.TopLeft(380, 44, 236, 135), new Label("They are in the oven!", 26, GameText.OnCream) { Align = Align.Left }),
        });
        _list.CutAtEdges();
        var land = new Thing("Land") { Scale = new(Picture.PerWorldUnit) };
        land.Add(new Landscape(Land.OfLevel(1).Landscape));
        Add(land, _list, new TitleHolder(Box.Top(480, 110, y: 84), 50, "Events").Thing);
    }

    /// <summary>How much the player can take or do there.</summary>
    public int Waiting
    {
        get
        {
            var count = 0;
            _eventItems.Refresh(item => count += item.Waiting);
            return count;
        }
    }

    protected override void OnEnabled() => Redraw();

    protected override void OnUpdate()
    {
        if (Clock.Now >= _nextLook) Redraw();
    }

    // Opened or closed since the last time, cards change their places.
    private void Redraw()
    {
        _nextLook = Clock.Now + BetweenLooks;
        _eventItems.Refresh(item => item.Redraw());
        var place = 0;
        foreach (var item in _eventItems.OrderByDescending(item => item.IsOpen))
        {
            if (item.Thing.Index != place) item.Thing.Index = place;
            place++;
        }
    }

    private static EventCard Season(SeasonQuestManager quest) =>
        EventCard.Of(quest, quest.Season.Name, () => $"Collect {quest.GoalCount} {Fruit.Of(quest).Plural}\nfor season coins!", null, () => "season_gift_" + quest.Season.Look, SeasonQuestPopup.KindOf(quest)) with
        {
            Plate = "season_card_" + quest.Season.Look,
        };

    private static EventCard Ranking(RankingEvent ranking) =>
        new(RankingLook.Of(ranking).Title, () => RankingLook.Of(ranking).Task, "event_field_purple", () => RankingLook.Of(ranking).Picture, () => ranking.Plan, () => RankingPopup.Open(ranking))
        {
            ClosedToday = () => Rankings.Of(ranking).GetState() == RankingManager.State.NONE ? "Starts every 7 hours" : null,
            Note = () => Rankings.Of(ranking).GetState() switch
            {
                RankingManager.State.JOINED => $"{Rankings.Of(ranking).Score} so far",
                RankingManager.State.ENDED => "See how you did!",
                _ => "Join in!",
            },
            Badge = () => Rankings.Of(ranking).GetState() == RankingManager.State.ENDED ? 1 : 0,
        };

    private static string FruitsOfDay() => CandyDayManager.Instance.IsAvailableDay
        ? $"Collect {CandyDayManager.Instance.GoalCount} {Fruit.Of(CandyDayManager.Instance).Plural}\nbefore midnight!"
        : "Fill a basket with fruits\nfor coins and a booster!";
}
