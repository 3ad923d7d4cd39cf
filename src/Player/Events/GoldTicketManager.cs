using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>From Tuesday to Thursday, players find a golden ticket when they win a hard level for the first time.</summary>
public sealed class GoldTicketManager : CollectEventController
{
    private const string TestKey = "TEST_GOLD_TICKET_KEY";

    public static GoldTicketManager Instance => GameLoop.Current.GetSingleton<GoldTicketManager>();

    /// <summary>Makes the event available to testers on every day, even if it is switched off.</summary>
    public static bool TestGoldTicket
    {
        get => PreferencesHelper.GetBool(TestKey);
        set => PreferenceSaver.Set(TestKey, value);
    }

    public override bool IsAvailableDay =>
        (Define.IsTesting && TestGoldTicket)
        || (base.IsAvailableDay && DateTimeWrapper.Today.DayOfWeek is >= DayOfWeek.Tuesday and <= DayOfWeek.Thursday);

    public override int GoalCount => 5;

    /// <summary>Whether the player finds a ticket by winning this level now.</summary>
    public bool IsHiddenIn(int level) => CanCollect && !PlayerInfo.HasCleared(level) && LevelDifficultyHelper.GetLevelDifficulty(level) != Difficulty.NORMAL;

    public override void CountWin(LevelResult result)
    {
        if (result.IsFirstWin && LevelDifficultyHelper.GetLevelDifficulty(result.Level) != Difficulty.NORMAL) AddProgressInLevel(1);
    }

    /// <summary>For testers: starts the event from the beginning.</summary>
    public void Restart()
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
