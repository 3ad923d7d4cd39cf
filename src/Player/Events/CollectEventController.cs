namespace Coppermere.Player;

/// <summary>An event in which players collect something in levels. Its reward can still be taken after the last day of the round.</summary>
public abstract class CollectEventController : EventController
{
    private bool _isCounting; // progress in the current level counts for the event
    private int _booked; // part of the level's progress that is already stored

    public static new IEnumerable<CollectEventController> ManagedEvents => EventController.ManagedEvents.OfType<CollectEventController>();

    public abstract int GoalCount { get; }

    public int CurrentProgress
    {
        get
        {
            Renew();
            return Progress;
        }
    }

    public int ProgressBeforeGame { get; private set; }

    /// <summary>Progress that the player hasn't seen on the map yet.</summary>
    public int NewProgress { get; private set; }

    public int CurrentProgressInGame { get; private set; }

    /// <summary>The round ends at the next midnight.</summary>
    public bool IsLastDay => EndOf(LastResetDate) == DateTimeWrapper.Tomorrow;

    public bool CanCollect => GetCurrentStatus() == Status.NORMAL;

    /// <summary>The player has reached the goal.</summary>
    public bool IsClearCurrentQuest => CurrentProgress >= GoalCount;

    public bool HasReward => GetCurrentStatus() is Status.CLAIM or Status.CLAIM_PAST;

    public override int PendingCount => HasReward ? 1 : 0;

    /// <summary>The player was told that a reward is waiting.</summary>
    public bool DidCheckClearStatus
    {
        get => PreferencesHelper.GetBool(Name + "_DID_CHECK_CLEAR");
        set => PreferencesHelper.SetBool(Name + "_DID_CHECK_CLEAR", value);
    }

    /// <summary>First day of the round to which the stored progress belongs.</summary>
    protected DateTime LastResetDate
    {
        get => PreferencesHelper.GetDateTime(DayKey, default).Date;
        private set => PreferencesHelper.SetDateTime(DayKey, value);
    }

    protected string DayKey => Name + "_DATE_CHECK_KEY";

    private string ProgressKey => Name + "_PROGRESS_KEY";

    private string IsReceivedKey => Name + "_REWARD_GAIN_CHECK_KEY";

    private string[] Keys => [DayKey, ProgressKey, IsReceivedKey];

    private int Progress
    {
        get => Preferences.Current.GetInt(ProgressKey);
        set => Preferences.Current.SetInt(ProgressKey, Math.Clamp(value, 0, GoalCount));
    }

    private bool DidReceivedCurrentReward
    {
        get => PreferencesHelper.GetBool(IsReceivedKey);
        set => PreferencesHelper.SetBool(IsReceivedKey, value);
    }

    /// <summary>The round to which the stored progress belongs has ended.</summary>
    protected bool IsEventOver => DateTimeWrapper.Today >= EndOf(LastResetDate);

    /// <summary>The round to which the stored progress belongs has ended, and no reward is waiting.</summary>
    protected bool IsPast => IsEventOver && !IsRewardLeft;

    private bool IsRewardLeft => Progress >= GoalCount && !DidReceivedCurrentReward;

    public override Status GetCurrentStatus()
    {
        Renew();
        return !IsAvailableLevel ? Status.NOT_AVAILABLE_LEVEL
            : IsRewardLeft ? IsEventOver ? Status.CLAIM_PAST : Status.CLAIM
            : IsEventOver ? Status.NOT_AVAILABLE_DATE
            : DidReceivedCurrentReward ? Status.CLEAR
            : Status.NORMAL;
    }

    /// <summary>Starts counting the progress in a level. It counts for the day on which the level began, even if the level ends after midnight.</summary>
    public override void OnGameStart()
    {
        _isCounting = CanCollect;
        ProgressBeforeGame = Progress;
        CurrentProgressInGame = _booked = 0;
    }

    /// <summary>Called when the player has seen the new progress.</summary>
    public void SetSeen() => NewProgress = 0;

    /// <summary>Adds progress that only counts if the player wins the level.</summary>
    public void AddProgressInLevel(int howMany)
    {
        if (_isCounting) CurrentProgressInGame += howMany;
    }

    /// <summary>Stores the progress from a won level that isn't stored yet.</summary>
    public override void BookProgress()
    {
        if (CurrentProgressInGame == _booked) return;
        var before = Progress;
        Progress += CurrentProgressInGame - _booked;
        NewProgress += Progress - before;
        _booked = CurrentProgressInGame;
        Preferences.Current.Save();
        SendRedraw();
    }

    /// <summary>Gives the player the waiting reward, and returns it. Empty if there is none.</summary>
    public IReadOnlyList<RewardInfo> Claim()
    {
        if (!HasReward) return [];
        var rewards = PickRewards();
        DidReceivedCurrentReward = true;
        SetSeen();
        OnClaimed();
        RewardManager.GiveRewards(rewards, Name); // GiveRewards also stores that the reward was taken
        SendRedraw();
        return rewards;
    }

    public override void SaveData(UGD data) => KeyedValues.Save(data, Keys);

    public override void LoadData(UGD data) => KeyedValues.Load(data, Keys);

    /// <summary>Returns the values for the saved game: day, progress, and whether the reward was taken.</summary>
    protected (DateTime Day, int Progress, int IsReceived) Save() => (LastResetDate, Progress, DidReceivedCurrentReward ? 1 : 0);

    /// <summary>Restores the values of a saved game. If the round has ended, only a waiting reward remains.</summary>
    protected void Restore(DateTime day, int progress, int isReceived)
    {
        (LastResetDate, Progress, DidReceivedCurrentReward) = (day.Date, progress, isReceived != 0);
        SetSeen(); // discards the unseen progress, because it was made in the replaced game
    }

    /// <summary>Returns the first day after a round that starts on the given day.</summary>
    protected virtual DateTime EndOf(DateTime start) => start == default ? default : start.AddDays(1);

    /// <summary>Starts a new round today.</summary>
    protected virtual void ResetEvent()
    {
        LastResetDate = DateTimeWrapper.Today;
        Progress = NewProgress = 0;
        DidReceivedCurrentReward = DidCheckClearStatus = false;
    }

    protected abstract IReadOnlyList<RewardInfo> PickRewards();

    protected virtual void OnClaimed()
    {
    }

    // Starts a new round when the old one is over, but not during a level. Called whenever the event's state is read, so no timer is needed.
    protected void Renew()
    {
        if (IsPast && IsAvailableDay && IsAvailableLevel && !LevelJournal.Current.IsCounting) ResetEvent();
    }
}
