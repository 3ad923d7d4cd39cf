using Custom;

namespace Coppermere.Player.Tests;

public sealed class DailyQuestTests : NewPlayer
{
    [Test]
    public void First_try_task_continues_as_another_task_when_no_new_level_is_left()
    {
        EventDays.Open(nameof(DailyQuestManager));
        GoTo(DayOfWeek.Tuesday);
        var (quest, last) = (DailyQuestManager.Instance, ThemeInfo.Current.MaxLevel);
        PlayerInfo.Clear(last - 3);
        Win(last - 2);
        LevelJournal.Current.Begin(last - 1);
        LevelJournal.Current.Lose(last - 1);
        Win(last - 1);
        Assert.That((quest.GetCurrentQuest().Type, quest.CurrentProgress), Is.EqualTo((DailyQuestType.FIRST_TRY_CLEAR, 1)));
        Win(last);
        Win(last);
        Assert.That((quest.GetCurrentQuest().Type, quest.CurrentProgress), Is.EqualTo((DailyQuestType.RAINBOWRAINBOW, 2)));
        quest.OnGameStart();
        quest.CheckAchieveDailyQuest(DailyQuestType.RAINBOWRAINBOW, 3);
        quest.BookProgress();
        Assert.That(quest.Claim(), Is.Not.Empty);
        GoTo(DayOfWeek.Wednesday);
        Assert.That(quest.CanCollect);
        Assert.That(quest.GetCurrentQuest().Type, Is.EqualTo(DailyQuestType.COLLECT_BOMB));
    }

    private static void Win(int level)
    {
        LevelJournal.Current.Begin(level);
        LevelJournal.Current.SetFinalScore(LevelJournal.Current.Win(level), stars: 1);
    }
}
