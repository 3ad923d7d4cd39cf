namespace Coppermere.Player;

/// <summary>Players collect fruits for coins of the season. Each day has three such tasks, one after another.</summary>
public sealed class SeasonQuestManager : FruitEventController
{
    public const int MaxClearCount = 3;

    /// <summary>Number of coins for each task.</summary>
    public const int Coins = 50;

    private SeasonQuestManager(Season season) => Season = season;

    public static IReadOnlyList<SeasonQuestManager> All => GameLoop.Current.GetSingleton<Quests>().All;

    public static SeasonQuestManager Of(Season season) => All.First(quest => quest.Season == season);

    public Season Season { get; }

    public override string Name => Season.Id + "QuestManager";

    public override bool IsAvailableDay => Season.Current == Season;

    public override int GoalCount => 500;

    /// <summary>Number of rewards that were taken today.</summary>
    public int CurrentCount
    {
        get
        {
            Renew();
            return Preferences.Current.GetInt(CountKey);
        }
        private set => Preferences.Current.SetInt(CountKey, Math.Clamp(value, 0, MaxClearCount));
    }

    protected override string ColorIndexKey => Season.Id.ToUpperInvariant() + "_EVENT" + KeyEnd;

    private string CountKey => Name + "_Today_Count_CHECK_";

    /// <summary>Hides waiting rewards outside of the season, when their coins can't be spent. They return with the next such season.</summary>
    public override Status GetCurrentStatus() => IsAvailableDay ? base.GetCurrentStatus() : Status.NOT_AVAILABLE_DATE;

    /// <summary>Saves zeros outside of the season.</summary>
    public override void SaveData(UGD data)
    {
        var (progress, isReceived, count) = Season.QuestFields;
        (data[progress], data[isReceived], data[count]) = (0, 0, 0);
        if (!IsAvailableDay || IsPast) return;
        (_, data[progress], data[isReceived]) = Save();
        data[count] = Preferences.Current.GetInt(CountKey);
        if (IsEventOver) KeyedValues.Save(data, [DayKey]); // the waiting reward is from an earlier day, so its day has to be saved, too
    }

    public override void LoadData(UGD data)
    {
        if (!IsAvailableDay) return;
        var (progress, isReceived, count) = Season.QuestFields;
        Restore(data.lst, data[progress], data[isReceived]);
        if (data.lst.Date == LastResetDate) CurrentCount = data[count];
        if (data.texts?.ContainsKey(DayKey) == true) KeyedValues.Load(data, [DayKey]);
    }

    protected override IReadOnlyList<RewardInfo> PickRewards() => [new(RewardType.COUNT, Season.Coin, Coins)];

    /// <summary>Starts the next task, if there is another one today.</summary>
    protected override void OnClaimed()
    {
        if (IsEventOver) return; // a reward from an earlier day doesn't count toward today's three tasks
        var count = CurrentCount + 1;
        if (count < MaxClearCount) ResetEvent();
        CurrentCount = count;
    }

    protected override void ResetEvent()
    {
        base.ResetEvent();
        CurrentCount = 0;
    }

    private sealed class Quests
    {
        public IReadOnlyList<SeasonQuestManager> All { get; } = [.. Season.All.Select(season => new SeasonQuestManager(season))];
    }
}
