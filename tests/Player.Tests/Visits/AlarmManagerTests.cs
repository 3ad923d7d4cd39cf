using HeartSystem;

namespace Coppermere.Player.Tests;

public sealed class AlarmManagerTests : NewPlayer
{
    [TestCase("2030-01-01 17:59", "2030-01-01 18:00")]
    [TestCase("2030-01-01 18:00", "2030-01-02 18:00")]
    [TestCase("2030-01-01 19:00", "2030-01-02 18:00")]
    public void The_next_reminder_comes_in_the_next_evening(string now, string reminder)
    {
        PlayerInfo.Clear(7);
        Assert.That(AlarmManager.Plan(DateTime.Parse(now), 0).First().Time, Is.EqualTo(DateTime.Parse(reminder)));
    }

    [Test]
    public void No_reminder_lies_in_the_past_and_none_promises_what_the_player_has_not_reached()
    {
        var alarms = AlarmManager.Plan(Now, daysAfterInstall: 3).ToList();
        Assert.That(alarms.ConvertAll(alarm => alarm.Id), Is.EqualTo(new[] { "ComeBack_3", "ComeBack_7", "DaysAfterInstall_5", "DaysAfterInstall_7" }));
        Assert.That(alarms.TrueForAll(alarm => alarm.Time > Now));
    }

    [Test]
    public void Who_looks_in_for_a_moment_after_hours_is_not_called_for_lives_that_are_back()
    {
        HeartManager.GetHeart();
        HeartManager.UseHeart(5, "test");
        Pass(minutes: 3 * 60);
        Assert.That(AlarmManager.Plan(Now, 0).Select(alarm => alarm.Id), Has.None.EqualTo("FullHearts"));
    }

    [Test]
    public void Who_likes_it_is_called_once_for_what_has_happened_while_he_was_away()
    {
        HeartManager.GetHeart();
        HeartManager.UseHeart(1, "test");
        AlarmManager.ToggleAlarms(true);
        var reminders = Loop.App.Reminders;
        Assert.That(reminders.Take(DateTime.Now.AddMinutes(29)), Is.Null);
        Assert.That(reminders.Take(DateTime.Now.AddMinutes(31)), Does.Contain("lives"));
        Assert.That(reminders.Take(DateTime.Now.AddDays(30)), Does.Contain("Wrenna"));
        Assert.That(reminders.Take(DateTime.Now.AddDays(30)), Is.Null);

        Preferences.Current.SetInt("NOTIF_SETTINGS", 0);
        AlarmManager.ToggleAlarms(true);
        Assert.That(reminders.Take(DateTime.Now.AddDays(30)), Is.Null);
    }
}
