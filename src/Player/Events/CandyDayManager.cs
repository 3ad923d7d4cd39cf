namespace Coppermere.Player;

/// <summary>Fruit day: players fill a basket with fruits, each Monday and Friday.</summary>
public sealed class CandyDayManager : FruitEventController
{
    private const string TestKey = "TEST_CANDY_DAY_KEY";

    public static CandyDayManager Instance => GameLoop.Current.GetSingleton<CandyDayManager>();

    /// <summary>Makes the event available to testers on every day.</summary>
    public static bool TestCandyDay
    {
        get => PreferencesHelper.GetBool(TestKey);
        set => PreferenceSaver.Set(TestKey, value);
    }

    public override bool IsAvailableDay =>
        base.IsAvailableDay && (DateTimeWrapper.Today.DayOfWeek is DayOfWeek.Monday or DayOfWeek.Friday || (Define.IsTesting && TestCandyDay));

    public override int GoalCount => 350;

    protected override string ColorIndexKey => "CANDY_DAY" + KeyEnd;

    public override void SaveData(UGD data) => (data.ccdd, data.cdp, data.drcdr) = Save();

    public override void LoadData(UGD data) => Restore(data.ccdd, data.cdp, data.drcdr);

    protected override IReadOnlyList<RewardInfo> PickRewards() => [RewardTables.EventCoins, RewardTables.FruitsDayBooster.Pick()!];
}
