using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>Hard levels that are won for the first time hide golden tickets, from Tuesday to Thursday.</summary>
public sealed class GoldTicketManager : CollectEventController
{
    private const string TestKey = "TEST_GOLD_TICKET_KEY";

    public static GoldTicketManager Instance => GameLoop.Current.The<GoldTicketManager>();

    /// <summary>Testers have it on any day, even while it rests.</summary>
    public static bool TestGoldTicket
    {
        get => PreferencesHelper.GetBool(TestKey);
        set => Remember.Set(TestKey, value);
    }

    public override bool IsAvailableDay =>
        (Define.IsTesting && TestGoldTicket)
        || (base.IsAvailableDay && DateTimeWrapper.Today.DayOfWeek is >= DayOfWeek.Tuesday and <= DayOfWeek.Thursday);

    public override int GoalCount => 5;

    /// <summary>Whoever wins it now finds a ticket.</summary>
    public bool IsHiddenIn(int level) => CanCollect && !PlayerInfo.HasCleared(level) && LevelDifficultyHelper.GetLevelDifficulty(level) != Difficulty.NORMAL;

    public override void CountWin(LevelResult result)
    {
        if (result.IsFirstWin && LevelDifficultyHelper.GetLevelDifficulty(result.Level) != Difficulty.NORMAL) AddProgressInLevel(1);
    }

    /// <summary>For testers: as on its first day.</summary>
    public void BeginAnew()
    {
        ResetEvent();
        SendRedraw();
    }

    protected override DateTime EndOf(DateTime start) =>
        TestGoldTicket ? base.EndOf(start) : start == default ? default : start.AddDays(DayOfWeek.Friday - start.DayOfWeek);

    public override void SaveData(UGD data) => (data.lgtpd, data.gt, data.drgtr) = Save();

    public override void LoadData(UGD data) => Restore(data.lgtpd, data.gt, data.drgtr);

    protected override IReadOnlyList<RewardInfo> PickRewards() => [RewardTables.EventCoins, new(RewardType.COUNT, Items.GoldTicket, GoalCount)];
}
