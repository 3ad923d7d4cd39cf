using Utility;
using VelModule.Badge;
using VelModule.TeamRef;

namespace Coppermere.Player;

/// <summary>An event that players can take part in. The table of events decides when it opens; see <see cref="EventPlan"/>.</summary>
public abstract class EventController : ITimerAddListener
{
    private const float QuietSeconds = 1;

    private readonly List<IEventView> _views = [];

    public enum Status
    {
        NOT_AVAILABLE_LEVEL = 0,

        /// <summary>The event doesn't take place today.</summary>
        NOT_AVAILABLE_DATE = 1,

        /// <summary>The player can take part.</summary>
        NORMAL = 2,

        /// <summary>A reward is waiting.</summary>
        CLAIM = 3,

        /// <summary>The reward was taken.</summary>
        CLEAR = 4,

        /// <summary>The event won't take place again.</summary>
        FINISHED = 5,

        /// <summary>The round has ended, but its reward is still waiting.</summary>
        CLAIM_PAST = 6,

        /// <summary>A new round has to start.</summary>
        NEED_RESET = 7,
    }

    /// <summary>All events. New events have to be added to <see cref="Managed"/>.</summary>
    public static IReadOnlyList<EventController> ManagedEvents => GameLoop.Current.GetSingleton<Managed>().All;

    /// <summary>Calls its listeners once after each series of changes, when the status of no event has changed for a second.</summary>
    public static ThrottleAction<object?> OnEventStatusChanged => GameLoop.Current.GetSingleton<Managed>().Changed;

    /// <summary>Name of the event's row in the table of events, and prefix of its stored values.</summary>
    public virtual string Name => GetType().Name;

    public EventPlan Plan => EventPlan.Of(Name);

    public virtual bool IsAvailableDay => Plan.IsAvailableDay;

    public bool IsAvailableLevel => Plan.IsAvailableLevel;

    /// <summary>The event is available to this player today.</summary>
    public bool IsOpen => IsAvailableLevel && IsAvailableDay;

    /// <summary>Number of things that the player can take, such as rewards. 0 until a level has unlocked the event.</summary>
    public virtual int PendingCount => 0;

    /// <summary>Path in <see cref="BadgeManager"/> below which this event has <see cref="PendingCount"/> badges.</summary>
    public string BadgePath => $"events/{BadgeKey}/rewardable";

    protected virtual string BadgeKey => Name;

    public virtual Status GetCurrentStatus() =>
        !IsAvailableLevel ? Status.NOT_AVAILABLE_LEVEL : !IsAvailableDay ? Status.NOT_AVAILABLE_DATE : PendingCount > 0 ? Status.CLAIM : Status.NORMAL;

    /// <summary>Makes sure that the event's views are updated at midnight.</summary>
    public virtual void Initialize()
    {
        LocalTimerManager.AddListener(Tomorrow.TimerKey, this);
        UpdateBadge();
    }

    public void AddView(IEventView view)
    {
        _views.Add(view);
        UpdateBadge();
    }

    public void RemoveView(IEventView view) => _views.Remove(view);

    void ITimerAddListener.OnTimerAdded(string timerKey, Utility.Timer timer) => SendRedraw();

    public virtual void OnGameStart() { }

    /// <summary>Called as soon as a level is won. Counts everything that the win brings in this event; screens only show it later.</summary>
    public virtual void CountWin(LevelResult result) { }

    /// <summary>Called when a level is won, and again when its final score may have brought more stars.</summary>
    /// <param name="before">Number of stars that were counted before.</param>
    public virtual void CountStars(LevelResult result, int before) { }

    /// <summary>Called when a level is lost, or when the player leaves it.</summary>
    public virtual void CountLoss(LevelResult result) { }

    /// <summary>Called after <see cref="CountWin"/> and <see cref="CountStars"/>, to store their changes.</summary>
    public virtual void BookProgress() { }

    /// <summary>Adds the event's data to the saved game. Events without fields of their own use <see cref="KeyedValues.Save"/>.</summary>
    public abstract void SaveData(UGD data);

    public abstract void LoadData(UGD data);

    /// <summary>Loads another saved game. Updates the events' views only afterwards, because they could start a new round with half the data.</summary>
    public static void LoadGame(Action load)
    {
        var managed = GameLoop.Current.GetSingleton<Managed>();
        HashSet<EventController> changed = managed.ChangedWhileLoading = [];
        try
        {
            load();
        }
        finally
        {
            managed.ChangedWhileLoading = null;
            foreach (var controller in changed) controller.SendRedraw();
        }
    }

    /// <summary>Updates the event's views and badges after a change.</summary>
    protected void SendRedraw()
    {
        if (GameLoop.Current.GetSingleton<Managed>().ChangedWhileLoading is { } changed)
        {
            changed.Add(this);
            return;
        }
        foreach (var view in _views.ToArray()) Guarded.Call(view, view => view.Redraw());
        UpdateBadge();
        BadgeManager.Instance.UpdateAllBadges();
        OnEventStatusChanged.ThrottleInvoke(null);
    }

    /// <summary>Updates the badges of all events. Called once a second, because events also open when a day begins or a level is won.</summary>
    public static void UpdateBadges()
    {
        foreach (var controller in ManagedEvents) Guarded.Call(controller, _ => controller.UpdateBadge());
    }

    private void UpdateBadge()
    {
        var badges = BadgeManager.Instance;
        var waiting = PendingCount;
        if (badges.GetLastNodesCount(BadgeType.RedDot, BadgePath) == waiting) return;
        badges.RemoveBadge(BadgeType.RedDot, BadgePath);
        for (var number = 1; number <= waiting; number++) badges.AddBadge(BadgeType.RedDot, $"{BadgePath}/{number}");
    }

    private sealed class Managed
    {
        public ThrottleAction<object?> Changed { get; } = new(QuietSeconds);

        /// <summary>Events that have changed while another saved game is being loaded. Null at other times.</summary>
        public HashSet<EventController>? ChangedWhileLoading { get; set; }

        public IReadOnlyList<EventController> All { get; } =
        [
            DailyRewardManager.Instance, DailySpinManager.Instance, CandyDayManager.Instance, DailyQuestManager.Instance,
            .. SeasonQuestManager.All, GoldTicketManager.Instance,
            PiggyBankManager.Instance, PremiumPassManager.Instance, WinStreakManager.Instance, .. Rankings.All,
            TreasureHuntManager.Instance, // has to be last, because opening its chest also stores the changes of the other events
        ];
    }
}
