using Utility;
using VelModule.Badge;
using VelModule.TeamRef;

namespace Coppermere.Player;

/// <summary>
/// Something beside the levels that opens for players who have come far enough, on its days. Its row in the table of events has
/// its name. It hears how levels go, and what it keeps goes with the player's game.
/// </summary>
public abstract class EventController : ITimerAddListener
{
    private const float QuietSeconds = 1;

    private readonly List<IEventView> _views = [];

    /// <summary>The player's view of an event.</summary>
    public enum Status
    {
        NOT_AVAILABLE_LEVEL = 0,

        /// <summary>Not today.</summary>
        NOT_AVAILABLE_DATE = 1,

        /// <summary>There is something to do.</summary>
        NORMAL = 2,

        /// <summary>A reward waits.</summary>
        CLAIM = 3,

        /// <summary>The reward was taken.</summary>
        CLEAR = 4,

        /// <summary>It doesn't come again.</summary>
        FINISHED = 5,

        /// <summary>A reward waits, and the day is over.</summary>
        CLAIM_PAST = 6,

        /// <summary>A new round is due.</summary>
        NEED_RESET = 7,
    }

    /// <summary>Who makes an event adds it to <see cref="Managed"/>.</summary>
    public static IReadOnlyList<EventController> ManagedEvents => GameLoop.Current.The<Managed>().All;

    /// <summary>Told once, when all events have been quiet for a while after a change.</summary>
    public static ThrottleAction<object?> OnEventStatusChanged => GameLoop.Current.The<Managed>().Changed;

    /// <summary>The name of its row in the table of events, and of all that is stored of it.</summary>
    public virtual string Name => GetType().Name;

    public EventPlan Plan => EventPlan.Of(Name);

    public virtual bool IsAvailableDay => Plan.IsAvailableDay;

    public bool IsAvailableLevel => Plan.IsAvailableLevel;

    /// <summary>It is there for this player today.</summary>
    public bool IsOpen => IsAvailableLevel && IsAvailableDay;

    /// <summary>How much the player can take there; nothing as long as it is closed.</summary>
    public virtual int Waiting => 0;

    /// <summary>Below it lies a badge for each thing that waits.</summary>
    public string BadgePath => $"events/{BadgeKey}/rewardable";

    protected virtual string BadgeKey => Name;

    public virtual Status GetCurrentStatus() =>
        !IsAvailableLevel ? Status.NOT_AVAILABLE_LEVEL : !IsAvailableDay ? Status.NOT_AVAILABLE_DATE : Waiting > 0 ? Status.CLAIM : Status.NORMAL;

    /// <summary>From now on its views hear of new days.</summary>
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

    /// <summary>Hears that a level begins.</summary>
    public virtual void OnGameStart() { }

    /// <summary>A level is won. What that brings is the player's from then on.</summary>
    public virtual void CountWin(LevelResult result) { }

    /// <summary>The same for its stars: with the win, and once more when bonus time may have brought others.</summary>
    /// <param name="result">The level as it stands now.</param>
    /// <param name="before">The stars that were counted before.</param>
    public virtual void CountStars(LevelResult result, int before) { }

    /// <summary>A level is lost, or was left.</summary>
    public virtual void CountLoss(LevelResult result) { }

    /// <summary>Stores what has come together since, after each of these.</summary>
    public virtual void BookProgress() { }

    /// <summary>
    /// All that is stored of it goes with the player's game. The oldest events have fields of their own there, others call
    /// <see cref="Marks.Save"/> with their keys.
    /// </summary>
    public abstract void SaveData(UGD data);

    public abstract void LoadData(UGD data);

    /// <summary>
    /// Puts another game in the place of this one. Whoever shows events looks when all of it has come: a new round would begin in what is
    /// left of the old one.
    /// </summary>
    public static void Exchange(Action load)
    {
        var managed = GameLoop.Current.The<Managed>();
        HashSet<EventController> changed = managed.Exchanged = [];
        try
        {
            load();
        }
        finally
        {
            managed.Exchanged = null;
            foreach (var one in changed) one.SendRedraw();
        }
    }

    /// <summary>It stands otherwise than before.</summary>
    protected void SendRedraw()
    {
        if (GameLoop.Current.The<Managed>().Exchanged is { } changed)
        {
            changed.Add(this);
            return;
        }
        foreach (var view in _views.ToArray()) Guarded.Call(view, view => view.Redraw());
        UpdateBadge();
        BadgeManager.Instance.UpdateAllBadges();
        OnEventStatusChanged.ThrottleInvoke(null);
    }

    /// <summary>Once a second: time and won levels open events that nobody has touched.</summary>
    public static void UpdateBadges()
    {
        foreach (var one in ManagedEvents) Guarded.Call(one, one => one.UpdateBadge());
    }

    private void UpdateBadge()
    {
        var (badges, waiting) = (BadgeManager.Instance, Waiting);
        if (badges.GetLastNodesCount(BadgeType.RedDot, BadgePath) == waiting) return;
        badges.RemoveBadge(BadgeType.RedDot, BadgePath);
        for (var number = 1; number <= waiting; number++) badges.AddBadge(BadgeType.RedDot, $"{BadgePath}/{number}");
    }

    /// <summary>The events of one game.</summary>
    private sealed class Managed
    {
        public ThrottleAction<object?> Changed { get; } = new(QuietSeconds);

        /// <summary>Those that another game has changed so far; null while none is coming.</summary>
        public HashSet<EventController>? Exchanged { get; set; }

        public IReadOnlyList<EventController> All { get; } =
        [
            DailyRewardManager.Instance, DailySpinManager.Instance, CandyDayManager.Instance, DailyQuestManager.Instance,
            .. SeasonQuestManager.All, GoldTicketManager.Instance,
            PiggyBankManager.Instance, PremiumPassManager.Instance, WinStreakManager.Instance, .. Rankings.All,
            TreasureHuntManager.Instance, // last: its chest is stored at once, with all that the level has brought before
        ];
    }
}
