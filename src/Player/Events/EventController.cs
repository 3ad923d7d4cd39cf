using Utility;
using VelModule.Badge;
using VelModule.TeamRef;

namespace Coppermere.Player;

/// <summary>
/// Something beside the levels that opens for players who have come far enough, on its days. Its row in the table of events has
/// its name.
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

        /// <summary>For good.</summary>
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

    /// <summary>Of its row in the table of events, and of all that is stored of it.</summary>
    public virtual string Name => GetType().Name;

    public EventPlan Plan => EventPlan.Of(Name);

    public virtual bool IsAvailableDay => Plan.IsAvailableDay;

    public bool IsAvailableLevel => Plan.IsAvailableLevel;

    /// <summary>It is there for this player today.</summary>
    public bool IsOpen => IsAvailableLevel && IsAvailableDay;

    public abstract Status GetCurrentStatus();

    /// <summary>From now on its views hear of new days.</summary>
    public virtual void Initialize() => LocalTimerManager.AddListener(Tomorrow.TimerKey, this);

    public void AddView(IEventView view) => _views.Add(view);

    public void RemoveView(IEventView view) => _views.Remove(view);

    void ITimerAddListener.OnTimerAdded(string timerKey, Utility.Timer timer) => SendRedraw();

    /// <summary>Hears that a level begins.</summary>
    public virtual void OnGameStart() { }

    public abstract void SaveData(UGD data);

    public abstract void LoadData(UGD data);

    /// <summary>It stands otherwise than before.</summary>
    protected void SendRedraw()
    {
        foreach (var view in _views.ToArray()) Guarded.Call(view, view => view.Redraw());
        BadgeManager.Instance.UpdateAllBadges();
        OnEventStatusChanged.ThrottleInvoke(null);
    }

    /// <summary>The events of one game.</summary>
    private sealed class Managed
    {
        public ThrottleAction<object?> Changed { get; } = new(QuietSeconds);

        public IReadOnlyList<EventController> All { get; } =
        [
            DailyRewardManager.Instance, DailySpinManager.Instance, CandyDayManager.Instance, DailyQuestManager.Instance, .. SeasonQuestManager.All, GoldTicketManager.Instance,
        ];
    }
}
