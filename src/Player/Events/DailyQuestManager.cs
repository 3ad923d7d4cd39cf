using System.Globalization;
using Custom;
using Utility;

namespace Coppermere.Player;

/// <param name="Text">Description of the task, with a placeholder for the required number.</param>
public sealed record DailyQuestData(DailyQuestType Type, int HowMany, string Icon, string Text)
{
    public string Description => string.Format(CultureInfo.CurrentCulture, Text, HowMany);
}

public sealed class DailyQuestManager : CollectEventController
{
    /// <summary>One task for each day of the week, starting on Sunday.</summary>
    public static readonly IReadOnlyList<DailyQuestData> DailyQuests =
    [
        new(DailyQuestType.RAINBOWRAINBOW, 5, "dailyquest_icon_userainbow", "Swap 2 rainbow fruits with\neach other {0} times!"),
        new(DailyQuestType.COLLECT_ROCKET, 70, "dailyquest_icon_rocket", "Collect a total of\n{0} rockets!"),
        new(DailyQuestType.FIRST_TRY_CLEAR, 5, "dailyquest_icon_1st", "Win {0} levels\non the first try!"),
        new(DailyQuestType.COLLECT_BOMB, 45, "dailyquest_icon_bomb", "Collect a total of\n{0} bombs!"),
        new(DailyQuestType.COLLECT_REMAIN_MOVE, 30, "dailyquest_icon_move", "Win levels and save up\n{0} unused moves!"),
        new(DailyQuestType.COLLECT_RAINBOW, 10, "dailyquest_icon_rainbow", "Collect a total of\n{0} rainbow fruits!"),
        new(DailyQuestType.CLEAR_3STAR, 7, "dailyquest_icon_star", "Win {0} levels\nwith 3 stars!"),
    ];

    private const string DoneKey = "DAILY_QUEST_DONE_DAYS";
    private const int DaysInWeek = 7;

    public static DailyQuestManager Instance => GameLoop.Current.GetSingleton<DailyQuestManager>();

    /// <summary>Weekday of the current task. It stays the same on later days until the player takes a waiting reward.</summary>
    public DayOfWeek CurrentDay => LastResetDate.DayOfWeek;

    public override int GoalCount => GetCurrentQuest().HowMany;

    private bool IsFirstTryDay => DailyQuests[(int)CurrentDay].Type == DailyQuestType.FIRST_TRY_CLEAR;

    private static bool IsUntriedLevelLeft => PlayerInfo.IsFirstTry(ThemeInfo.Current.MaxLevel);

    /// <summary>
    /// Returns the task of the current day. Once the player has tried all levels, Sunday's task replaces the one for winning on the first try. Both
    /// need the same number, so the progress continues.
    /// </summary>
    public DailyQuestData GetCurrentQuest() => IsFirstTryDay && !IsUntriedLevelLeft ? DailyQuests[(int)DayOfWeek.Sunday] : DailyQuests[(int)CurrentDay];

    /// <summary>Whether the player has taken the reward for this day, in the week of the current task.</summary>
    /// <param name="dayOfWeek">0 is Monday.</param>
    public bool WasDone(int dayOfWeek) => (DoneIn(LastResetDate) >> dayOfWeek & 1) == 1;

    public void CheckAchieveDailyQuest(DailyQuestType type, int howMany)
    {
        if (type == GetCurrentQuest().Type) AddProgressInLevel(howMany);
    }

    public override void CountWin(LevelResult result)
    {
        if (result.IsFirstTry && IsFirstTryDay) AddProgressInLevel(1); // the game's last level counts, too, although winning it replaces the task
        CheckAchieveDailyQuest(DailyQuestType.COLLECT_REMAIN_MOVE, result.MovesLeft);
    }

    public override void CountStars(LevelResult result, int before)
    {
        if (before < LevelResult.MaxStars && result.Stars == LevelResult.MaxStars) CheckAchieveDailyQuest(DailyQuestType.CLEAR_3STAR, 1);
    }

    public override void SaveData(UGD data)
    {
        (data.cdqd, data.dqp, data.drdqr) = Save();
        (data.dqdd, data.sts) = (Preferences.Current.GetInt(DoneKey), LocalTimerManager.GetSerializedTimerString(Tomorrow.TimerKey));
    }

    public override void LoadData(UGD data)
    {
        Restore(data.cdqd, data.dqp, data.drdqr);
        Preferences.Current.SetInt(DoneKey, data.dqdd);
        LocalTimerManager.AddBySerializedTimerString(Tomorrow.TimerKey, data.sts ?? ""); // a missing or outdated timer is set at the next start of the game
    }

    protected override IReadOnlyList<RewardInfo> PickRewards() => [RewardTables.EventCoins];

    protected override void OnClaimed() =>
        Preferences.Current.SetInt(
            DoneKey, WeekOf(LastResetDate) << DaysInWeek | DoneIn(LastResetDate) | 1 << TimeHelper.DayOfWeekIndex(LastResetDate.DayOfWeek));

    // The stored number contains the week, and in its lowest seven bits the days whose reward was taken. The lowest bit is Monday.
    private static int DoneIn(DateTime day) =>
        Preferences.Current.GetInt(DoneKey) is var done && done >> DaysInWeek == WeekOf(day) ? done & (1 << DaysInWeek) - 1 : 0;

    private static int WeekOf(DateTime day) => DateOnly.FromDateTime(day).DayNumber / DaysInWeek; // day 0 was a Monday, so weeks start on Monday
}
