namespace Coppermere.Player.Tests;

public sealed class WinStreakTests : NewPlayer
{
    [SetUp]
    public void Open()
    {
        EventDays.Open(nameof(WinStreakManager));
        Now = Local(2030, 1, 4, hour: 18); // a Friday evening, when the event begins
    }

    [TestCase("win 1, win 2", 2)]
    [TestCase("win 1, win 2, win 3, win 4", 3)]
    [TestCase("win 1, win 1, win 1", 1, Description = "only the first win counts")]
    [TestCase("win 1, win 2, lose 3, win 3", 1)]
    [TestCase("win 1, win 2, leave 3", 0)]
    [TestCase("win 1, win 2, lose 3, protect", 2)]
    [TestCase("win 1, win 2, restart", 2)]
    [TestCase("win 1, win 2, wait 3000", 2, Description = "Sunday evening")]
    [TestCase("win 1, win 2, wait 3300", 0, Description = "Monday")]
    [TestCase("win 1, win 2, wait 10080, win 3", 1, Description = "the next weekend")]
    [TestCase("win 1, win 2, wait 3300, wait -3000, win 3", 0, Description = "the clock was set back to Saturday")]
    public void New_levels_won_in_a_row_form_a_streak(string weekend, int streak)
    {
        foreach (var step in weekend.Split(", ")) Do(step.Split(' '));
        Assert.That(WinStreakManager.GetWinStreak(), Is.EqualTo(streak));
    }

    [TestCase("2030-01-04 17:59", false)]
    [TestCase("2030-01-04 18:00", true)]
    [TestCase("2030-01-06 23:59", true)]
    [TestCase("2030-01-07 00:00", false)]
    public void Event_takes_place_on_weekends(string now, bool canShow)
    {
        Now = DateTime.Parse(now).ToUniversalTime();
        Restart();
        Assert.That(WinStreakManager.CanShowEvent, Is.EqualTo(canShow));
    }

    [TestCase(100, 1, 0, 2, true)]
    [TestCase(100, 1, 0, 3, false, Description = "declined three times today")]
    [TestCase(100, 0, 0, 0, false)]
    [TestCase(99, 3, 2, 0, true, Description = "the third loss of the longest streak")]
    [TestCase(99, 3, 1, 0, false)]
    [TestCase(99, 2, 5, 0, false)]
    public void Protection_is_offered_at_high_levels_or_after_many_lost_streaks(int level, int streak, int lostBefore, int declined, bool canShow)
    {
        for (; lostBefore > 0; lostBefore--) Lose(WinStreakManager.MaxWinStreak);
        for (; declined > 0; declined--) CrownProtection.AddTodayCloseCount();
        Lose(streak);
        Assert.That(CrownProtection.CanShowPopup(level), Is.EqualTo(canShow));
        Pass(minutes: 24 * 60);
        Assert.That(CrownProtection.CanShowPopup(100), Is.EqualTo(streak > 0));
    }

    [TestCase(-1, "")]
    [TestCase(0, "")]
    [TestCase(1, "crown_01")]
    [TestCase(7, "crown_03")]
    public void Crown_depends_on_the_length_of_the_streak(int streak, string crown) =>
        Assert.That(WinStreakManager.GetCrownSpriteName(streak), Is.EqualTo(crown));

    private static void Lose(int streak)
    {
        WinStreakManager.SetWinStreak(streak);
        LevelJournal.Current.Lose(1);
    }

    private void Do(string[] step)
    {
        var number = step.Length > 1 ? int.Parse(step[1]) : 0;
        switch (step[0])
        {
            case "win":
                LevelJournal.Current.Win(number);
                break;
            case "lose":
                LevelJournal.Current.Lose(number);
                break;
            case "leave":
                LevelJournal.Current.Begin(number);
                LevelJournal.Current.Leave();
                break;
            case "protect":
                CrownProtection.Protect();
                break;
            case "wait":
                Pass(number);
                Loop.GetSingleton<DeviceClock>().Remember(); // stores the clock's state, as the game does all the time
                break;
            default:
                Restart();
                break;
        }
    }
}
