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
    public void Gauge_shows_the_progress_in_the_current_episode(int cleared, int gauge, int max)
    {
        PlayerInfo.Clear(cleared);
        Assert.That((EpisodeClearManager.GetCurrentGauge(), EpisodeClearManager.GetGaugeMax()), Is.EqualTo((gauge, max)));
    }

    [Test]
    public void Each_episode_gives_one_chest_at_its_end()
    {
        var chests = new List<int>();
        Assert.That(Enumerable.Range(1, 60).Where(EpisodeClearManager.IsRewardLevel), Is.EqualTo(new[] { 7, 20, 40, 60 }));
        for (var level = 1; level <= 60; level++)
        {
            if (LevelJournal.Current.Win(level).Chest is not null) chests.Add(level);
            if (LevelJournal.Current.Win(level).Chest is not null) chests.Add(-level); // playing the level again must not give another chest
        }
        Assert.That(chests, Is.EqualTo(new[] { 7, 20, 40, 60 }));
        Assert.That(Wallet.GetItemCount("coin"), Is.InRange(4 * 5, 4 * 14));
    }

    [TestCase(21, 20, 40)]
    [TestCase(31, 30, 40)]
    public void Levels_skipped_by_support_give_no_chests(int level, int lastReward, int next)
    {
        Wallet.Gain("level_control", level, "support");
        Assert.That((EpisodeClearManager.LastEpisodeRewardIndex, LevelJournal.Current.Win(20).Chest), Is.EqualTo((lastReward, (EpisodeClearReward?)null)));
        Assert.That(Enumerable.Range(level, 30).First(won => LevelJournal.Current.Win(won).Chest is not null), Is.EqualTo(next));
    }

    [Test]
    public void Chest_contains_what_was_shown_in_advance()
    {
        var shown = new[] { 7, 20, 40, 60, 80 }.Select(EpisodeClearManager.ChestOf).ToArray();
        var found = Enumerable.Range(1, 80).Select(level => LevelJournal.Current.Win(level).Chest).OfType<EpisodeClearReward>();
        Assert.That(found, Is.EqualTo(shown));
        Assert.That(shown.Distinct().Count(), Is.GreaterThan(1));
    }

    [Test]
    public void Rewards_of_consecutive_chests_are_independent()
    {
        var equal = 0;
        for (var player = 0; player < 100; player++)
        {
            Profile.InstallTime = Now.AddHours(player);
            for (var level = 20; level < 220; level += 20)
                if (EpisodeClearManager.ChestOf(level).Reward2 == EpisodeClearManager.ChestOf(level + 20).Reward2) equal++;
        }
        Assert.That(equal, Is.EqualTo(333).Within(60), "of 1000: there are three such boosters");
    }

    [TestCase(100, 85, 80)]
    [TestCase(60, 85, 60)]
    [TestCase(20, 7, 7)]
    [TestCase(20, 5, 0)]
    public void Chests_ahead_of_a_loaded_game_are_available_again(int lastChest, int level, int expected)
    {
        EpisodeClearManager.LastEpisodeRewardIndex = lastChest;
        EpisodeClearManager.LoadData(new() { hcli = level });
        Assert.That(EpisodeClearManager.LastEpisodeRewardIndex, Is.EqualTo(expected));
    }

    [Test]
    public void Rewards_are_drawn_according_to_their_weights()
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
