using Tarnwick;

namespace Coppermere.Player.Tests;

public sealed class EpisodeClearTests : NewPlayer
{
    [TestCase(0, 0, 7)]
    [TestCase(7, 7, 7)]
    [TestCase(8, 1, 13)]
    [TestCase(20, 13, 13)]
    [TestCase(21, 1, 20)]
    [TestCase(40, 20, 20)]
    public void A_gauge_fills_with_each_episode(int cleared, int gauge, int max)
    {
        PlayerInfo.Clear(cleared);
        Assert.That((EpisodeClearManager.GetCurrentGauge(), EpisodeClearManager.GetGaugeMax()), Is.EqualTo((gauge, max)));
    }

    [Test]
    public void Each_end_of_an_episode_gives_one_chest()
    {
        var chests = new List<int>();
        Assert.That(Enumerable.Range(1, 60).Where(EpisodeClearManager.IsRewardLevel), Is.EqualTo(new[] { 7, 20, 40, 60 }));
        for (var level = 1; level <= 60; level++)
        {
            if (LevelJournal.Current.Win(level).Chest is not null) chests.Add(level);
            if (LevelJournal.Current.Win(level).Chest is not null) chests.Add(-level); // it was played again
        }
        Assert.That(chests, Is.EqualTo(new[] { 7, 20, 40, 60 }));
        Assert.That(Wallet.GetItemCount("coin"), Is.InRange(4 * 5, 4 * 14));
    }

    [TestCase(21, 20, 40)]
    [TestCase(31, 30, 40)]
    public void Chests_of_levels_that_came_as_a_gift_lie_behind_the_player(int level, int behind, int next)
    {
        Wallet.Gain("level_control", level, "support");
        Assert.That((EpisodeClearManager.LastEpisodeRewardIndex, LevelJournal.Current.Win(20).Chest), Is.EqualTo((behind, (EpisodeClearReward?)null)));
        Assert.That(Enumerable.Range(level, 30).First(won => LevelJournal.Current.Win(won).Chest is not null), Is.EqualTo(next));
    }

    [Test]
    public void A_chest_holds_what_the_player_was_told_on_his_way_to_it()
    {
        var told = new[] { 7, 20, 40, 60, 80 }.Select(EpisodeClearManager.ChestOf).ToArray();
        var found = Enumerable.Range(1, 80).Select(level => LevelJournal.Current.Win(level).Chest).OfType<EpisodeClearReward>();
        Assert.That(found, Is.EqualTo(told));
        Assert.That(told.Distinct().Count(), Is.GreaterThan(1));
    }

    [Test]
    public void Chests_that_follow_each_other_are_no_more_alike_than_by_chance()
    {
        var alike = 0;
        for (var player = 0; player < 100; player++)
        {
            Profile.InstallTime = Now.AddHours(player);
            for (var level = 20; level < 220; level += 20)
                if (EpisodeClearManager.ChestOf(level).Reward2 == EpisodeClearManager.ChestOf(level + 20).Reward2) alike++;
        }
        Assert.That(alike, Is.EqualTo(333).Within(60), "of 1000: there are three such boosters");
    }

    [TestCase(100, 85, 80)]
    [TestCase(60, 85, 60)]
    [TestCase(20, 7, 7)]
    [TestCase(20, 5, 0)]
    public void Who_goes_back_to_an_earlier_game_finds_its_chests_again(int lastChest, int level, int expected)
    {
        EpisodeClearManager.LastEpisodeRewardIndex = lastChest;
        EpisodeClearManager.LoadData(new() { hcli = level });
        Assert.That(EpisodeClearManager.LastEpisodeRewardIndex, Is.EqualTo(expected));
    }

    [Test]
    public void Chance_gives_each_reward_as_often_as_its_weight_says()
    {
        var random = new Random(14);
        var table = new RewardProbTable(Of("bomb", 0), Of("coin", 3), Of("hammer", 1), Of("swap", 0));
        var picks = Enumerable.Range(0, 4000).Select(_ => table.Pick(random)!.ItemId).CountBy(id => id).ToDictionary();
        Assert.That(picks.Keys, Is.EquivalentTo(new[] { "coin", "hammer" }));
        Assert.That(picks["coin"], Is.EqualTo(3000).Within(100));
        Assert.That((new RewardProbTable().Pick(), new RewardProbTable(Of("bomb", 0)).Pick()),
            Is.EqualTo(((RewardAndProbInfo?)null, (RewardAndProbInfo?)null)));
    }

    private static RewardAndProbInfo Of(string itemId, int weight) => new(RewardType.COUNT, itemId, 1, weight);
}
