using HeartSystem;

namespace Coppermere.Player.Tests;

public sealed class AlarmManagerTests : NewPlayer
{
    [TestCase("2030-01-01 17:59", "2030-01-01 18:00")]
    [TestCase("2030-01-01 18:00", "2030-01-02 18:00")]
    [TestCase("2030-01-01 19:00", "2030-01-02 18:00")]
    public void Next_reminder_is_on_the_next_evening(string now, string reminder)
    {
        PlayerInfo.Clear(7);
        Assert.That(AlarmManager.Plan(DateTime.Parse(now), 0).First().Time, Is.EqualTo(DateTime.Parse(reminder)));
    }

    [Test]
    public void Reminders_are_in_the_future_and_only_mention_unlocked_events()
    {
        var noon = Now.ToLocalTime();
        var alarms = AlarmManager.Plan(noon, daysAfterInstall: 3).ToList();
        Assert.That(alarms.ConvertAll(alarm => alarm.Id), Is.EqualTo(new[] { "ComeBack_3", "ComeBack_7", "DaysAfterInstall_5", "DaysAfterInstall_7" }));
        Assert.That(alarms.TrueForAll(alarm => alarm.Time > noon));
    }

    [Test]
    public void Lives_that_are_already_restored_cause_no_reminder()
    {
        HeartManager.GetHeart();
        HeartManager.UseHeart(5, "test");
        Pass(minutes: 3 * 60);
        Assert.That(AlarmManager.Plan(Now, 0).Select(alarm => alarm.Id), Has.None.EqualTo("FullHearts"));
    }

    [Test]
    public void Each_reminder_is_shown_once_and_only_if_the_player_wants_it()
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
