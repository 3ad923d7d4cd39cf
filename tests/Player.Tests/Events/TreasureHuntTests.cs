using Coppermere.Content;

namespace Coppermere.Player.Tests;

public sealed class TreasureHuntTests : NewPlayer
{
    private const int LastLevel = 90;

    [SetUp]
    public void BuildRoad()
    {
        var road = Enumerable.Range(1, LastLevel).ToDictionary(LevelFiles.PathOf, _ => Array.Empty<byte>());
        road.Add(LevelDifficultyHelper.Table, """{ "43": "HARD", "44": "VERY_HARD" }"""u8.ToArray());
        Resources.Current = Resources.InMemory(road).WithFallback(Resources.Current);
    }

    [TestCase(39, 10, false, Description = "the hunt isn't unlocked yet")]
    [TestCase(40, 4, true)]
    [TestCase(40, 3, false)]
    [TestCase(LastLevel - 8, 4, false, Description = "there aren't enough levels left")]
    public void Hunt_starts_after_a_level_that_was_lost_often(int level, int fails, bool begins)
    {
        PlayerInfo.Clear(level - 1);
        Win(level, fails);
        Assert.That(TreasureHuntManager.State, Is.EqualTo(begins ? TreasureHuntState.REQUIRE_CHEST : TreasureHuntState.NONE));
        if (begins) Assert.That(TreasureHuntManager.ChestLevel, Is.EqualTo(level + 2));
    }

    [Test]
    public void Reaching_the_key_in_time_opens_the_chest()
    {
        Begin();
        Win(41);
        Assert.That((TreasureHuntManager.State, TreasureHuntManager.ChestKeyLevel), Is.EqualTo((TreasureHuntState.REQUIRE_CHEST_KEY, 45)));
        Pass(minutes: 149); // sum of the hunt's time limits for a normal, a hard and a very hard level, less one minute
        Restart();
        for (var level = 42; level <= 44; level++) Win(level);
        var news = TreasureHuntNews.Current.Info!;
        Assert.That((news.Current, TreasureHuntManager.State), Is.EqualTo((TreasureHuntState.SUCCESS_CHEST_KEY, TreasureHuntState.NONE)));
        Assert.That(RewardTables.TreasureHunt, Does.Contain(news.Rewards));
        Win(45, fails: 4);
        Assert.That((TreasureHuntManager.State, TreasureHuntManager.ChestLevel is >= 47 and <= 50),
            Is.EqualTo((TreasureHuntState.REQUIRE_CHEST, true)), "the next hunt");
    }

    [Test]
    public void News_is_discarded_when_another_game_is_loaded()
    {
        var other = new UGD();
        TreasureHuntManager.Instance.SaveData(other);
        Begin();
        TreasureHuntManager.Instance.LoadData(other);
        Assert.That(TreasureHuntManager.State, Is.EqualTo(TreasureHuntState.NONE));
        Assert.That(TreasureHuntNews.Current.Info, Is.Null);
    }

    [TestCase(40, TreasureHuntState.REQUIRE_CHEST_KEY)]
    [TestCase(LastLevel - 10, TreasureHuntState.NONE, Description = "there aren't enough levels left")]
    public void Missed_key_is_followed_by_another_one(int level, TreasureHuntState end)
    {
        Begin(level);
        Win(level + 1);
        Pass(minutes: 151);
        Assert.That((TreasureHuntManager.State, TreasureHuntManager.ChestLevel), Is.EqualTo((TreasureHuntState.FAILED_CHEST_KEY, level + 10)));
        Assert.That(TreasureHuntManager.IsKeyExpired, "the player is told");
        TreasureHuntManager.IsKeyExpired = false;
        for (var won = level + 2; won < level + 10; won++) Win(won);
        Assert.That((TreasureHuntManager.State, TreasureHuntManager.IsKeyExpired), Is.EqualTo((TreasureHuntState.FAILED_CHEST_KEY, false)));
        Win(level + 10);
        Assert.That((TreasureHuntManager.State, TreasureHuntManager.ChestKeyLevel), Is.EqualTo((end, level + 14)));
    }

    [Test]
    public void Hunt_is_hidden_while_switched_off()
    {
        Begin();
        var resources = Resources.Current;
        EventDays.Plan("TreasureHuntManager 40 off");
        Assert.That(TreasureHuntManager.State, Is.EqualTo(TreasureHuntState.NONE));
        Resources.Current = resources;
        Assert.That(TreasureHuntManager.State, Is.EqualTo(TreasureHuntState.REQUIRE_CHEST));
    }

    [Test]
    public void Rewards_in_minutes_extend_timers()
    {
        foreach (var rewards in RewardTables.TreasureHunt) RewardManager.GiveRewards(rewards, "test");
        Assert.That(HeartSystem.HeartManager.GetInfiniteHeartTimer()!.Span.TotalMinutes, Is.EqualTo(3 * 30));
        Assert.That(BoosterInfo.Of("liner")!.InfiniteTimer!.Span.TotalMinutes, Is.EqualTo(15));
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("liner")), Is.EqualTo((4 * 20 + 2 * 30, 0)));
    }

    private static void Begin(int level = 40)
    {
        PlayerInfo.Clear(level - 1);
        Win(level, fails: 4);
    }

    private static void Win(int level, int fails = 0)
    {
        BeforeClearFailCount.Set(level, fails);
        LevelJournal.Current.Win(level);
    }
}
