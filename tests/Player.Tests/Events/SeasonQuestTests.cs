namespace Coppermere.Player.Tests;

public sealed class SeasonQuestTests : NewPlayer
{
    [Test]
    public void A_prize_that_nobody_took_waits_until_the_season_comes_again()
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
}
