namespace Coppermere.Player;

/// <summary>
/// An event for which the player collects something in levels, anew each day. What he has reached stays his after midnight, until he takes
/// it.
/// </summary>
public abstract class CollectEventController : EventController
{
    private bool _isCounting; // in this level
    private int _booked; // of what was collected there

    public static new IEnumerable<CollectEventController> ManagedEvents => EventController.ManagedEvents.OfType<CollectEventController>();

    /// <summary>How much has to be collected.</summary>
    public abstract int GoalCount { get; }

    public int CurrentProgress
    {
        get
        {
            Renew();
            return Progress;
        }
    }

    /// <summary>How far the player was when he began the level.</summary>
    public int ProgressBeforeGame { get; private set; }

    /// <summary>What levels have added since the player has last seen it arrive on the map.</summary>
    public int NewProgress { get; private set; }

    /// <summary>What this level has added so far.</summary>
    public int CurrentProgressInGame { get; private set; }

    /// <summary>The round is over at midnight.</summary>
    public bool IsLastDay => EndOf(LastResetDate) == DateTimeWrapper.Tomorrow;

    /// <summary>What the player collects now counts.</summary>
    public bool CanCollect => GetCurrentStatus() == Status.NORMAL;

    /// <summary>All is there.</summary>
    public bool IsClearCurrentQuest => CurrentProgress >= GoalCount;

    public bool HasReward => GetCurrentStatus() is Status.CLAIM or Status.CLAIM_PAST;

    public override int Waiting => HasReward ? 1 : 0;

    /// <summary>The player has been told that a reward waits.</summary>
    public bool DidCheckClearStatus
    {
        get => PreferencesHelper.GetBool(Name + "_DID_CHECK_CLEAR");
        set => PreferencesHelper.SetBool(Name + "_DID_CHECK_CLEAR", value);
    }

    /// <summary>The day to which all belongs that is stored.</summary>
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

    /// <summary>What is stored belongs to an earlier day.</summary>
    protected bool IsEventOver => DateTimeWrapper.Today >= EndOf(LastResetDate);

    /// <summary>Of what is stored nothing counts any more.</summary>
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

    /// <summary>A level that begins before midnight counts for that day to its end.</summary>
    public override void OnGameStart()
    {
        _isCounting = CanCollect;
        ProgressBeforeGame = Progress;
        CurrentProgressInGame = _booked = 0;
    }

    /// <summary>The player sees all that he has.</summary>
    public void SetSeen() => NewProgress = 0;

    /// <summary>It is the player's when he wins the level.</summary>
    public void AddProgressInLevel(int howMany)
    {
        if (_isCounting) CurrentProgressInGame += howMany;
    }

    /// <summary>All that the won level has brought so far is the player's.</summary>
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

    /// <summary>Gives the player what waits for him, and tells what it was: nothing when he has it.</summary>
    public IReadOnlyList<RewardInfo> Claim()
    {
        if (!HasReward) return [];
        var rewards = PickRewards();
        DidReceivedCurrentReward = true;
        SetSeen();
        OnClaimed();
        RewardManager.GiveRewards(rewards, Name); // stores all of it at once
        SendRedraw();
        return rewards;
    }

    public override void SaveData(UGD data) => Marks.Save(data, Keys);

    public override void LoadData(UGD data) => Marks.Load(data, Keys);

    /// <summary>What is kept of it: its day, what was collected, and whether the reward was taken.</summary>
    protected (DateTime Day, int Progress, int IsReceived) Save() => (LastResetDate, Progress, DidReceivedCurrentReward ? 1 : 0);

    /// <summary>On another day only a reward is left of it, if one waits.</summary>
    protected void Restore(DateTime day, int progress, int isReceived) =>
        (LastResetDate, Progress, DidReceivedCurrentReward) = (day.Date, progress, isReceived != 0);

    /// <summary>The first day that no longer belongs to what began then.</summary>
    protected virtual DateTime EndOf(DateTime start) => start == default ? default : start.AddDays(1);

    /// <summary>Begins a new round, today.</summary>
    protected virtual void ResetEvent()
    {
        LastResetDate = DateTimeWrapper.Today;
        Progress = NewProgress = 0;
        DidReceivedCurrentReward = DidCheckClearStatus = false;
    }

    protected abstract IReadOnlyList<RewardInfo> PickRewards();

    /// <summary>The player has his reward.</summary>
    protected virtual void OnClaimed()
    {
    }

    // Midnight needs no other signal: whoever asks after it finds a new day. A level keeps the one on which it began.
    protected void Renew()
    {
        if (IsPast && IsAvailableDay && IsAvailableLevel && !LevelJournal.Current.IsCounting) ResetEvent();
    }
}
