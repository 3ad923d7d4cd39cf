using Tarnwick;
using VelModule.TimeUtility;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;
using PeriodicTimer = VovUzorudid.AnalyticsBase.PeriodicTimer;

namespace Coppermere.SpareParts.Tests;

public sealed class PeriodicTimerTests : ServicesFixture
{
    [Test]
    public void Daily_counter_reports_each_step_only_once()
    {
        Preferences.Current.SetString("installed", ServerTime.DeviceTime().AddHours(-25).ToExactString());
        var counted = new RecordedEvents();
        counted.Listen();
        var (cake, log) = (new ActionEventBase("CAKE", 1, 2, 3) { Type = ActionEventType.DAILY }, new List<string>());
        cake.OnChangeValue += (key, value) => log.Add($"{key} is {value}");
        cake.OnSendEvent += (_, value) => log.Add($"event at {value}");
        cake.OnResetValue += (_, value) => log.Add($"reset to {value}");
        PeriodicTimer.Add(cake);
        foreach (var value in (int[])[2, 3])
        {
            ActionEventManager.SetValue("CAKE", value);
            Wait(seconds: 11);
            Assert.That(cake.Value, Is.EqualTo(value == 2 ? 0 : 3), "only the first check was on a new day");
        }
        Assert.That(counted.Names, Is.EqualTo(["CAKE", "CAKE_1", "CAKE_2", "CAKE", "CAKE_3"]));
        Assert.That(log, Is.EqualTo(["CAKE is 2", "event at 2", "event at 2", "reset to 0", "CAKE is 3", "event at 3"]));
    }

    [Test]
    public void Tasks_can_add_further_tasks()
    {
        Preferences.Current.SetString("installed", ServerTime.DeviceTime().AddDays(-9).ToExactString());
        var done = new List<string>();
        PeriodicTimer.Add(TimeSpan.FromDays(1), () =>
        {
            done.Add("daily");
            PeriodicTimer.Add(TimeSpan.FromDays(7), () => done.Add("weekly"));
        });
        Wait(seconds: 21);
        Assert.That(done, Is.EqualTo(["daily", "weekly"]));
    }
}
