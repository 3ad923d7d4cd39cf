namespace Coppermere.Player.Tests;

public sealed class SeasonQuestTests : NewPlayer
{
    [Test]
    public void Untaken_reward_waits_until_the_season_returns()
    {
        var quest = SeasonQuestManager.Of(Season.Holiday);
        EventDays.Open(Season.Holiday);
        quest.OnGameStart();
        quest.AddProgressInLevel(quest.GoalCount);
        quest.BookProgress();
        Assert.That(quest.HasReward);
        Pass(minutes: 10 * 24 * 60);
        Assert.That((quest.HasReward, quest.Claim().Count), Is.EqualTo((false, 0)), "the season is over");
        EventDays.Open(Season.Holiday);
        Assert.That((quest.Claim().Count, quest.Claim().Count), Is.EqualTo((1, 0)));
    }

    [Test]
    public void Yesterdays_reward_does_not_count_as_todays_on_another_computer()
    {
        var quest = SeasonQuestManager.Of(Season.Holiday);
        EventDays.Open(Season.Holiday);
        for (var task = 0; task < SeasonQuestManager.MaxClearCount; task++)
        {
            quest.Claim();
            quest.OnGameStart();
            quest.AddProgressInLevel(quest.GoalCount);
            quest.BookProgress();
        }
        Pass(minutes: 24 * 60);
        var game = new UGD { lst = DateTimeWrapper.Now };
        quest.SaveData(game);
        Preferences.Current = new();
        quest.LoadData(game);
        Assert.That((quest.Claim().Count, quest.CanCollect, quest.CurrentCount), Is.EqualTo((1, true, 0)));
    }
}
