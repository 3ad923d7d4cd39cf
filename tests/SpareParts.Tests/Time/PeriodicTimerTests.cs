using Tarnwick;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;
using PeriodicTimer = VovUzorudid.AnalyticsBase.PeriodicTimer;

namespace Coppermere.SpareParts.Tests;

public sealed class PeriodicTimerTests : ServicesFixture
{
    [Test]
    public void What_begins_anew_each_day_tells_no_step_twice()
    {
        Preferences.Current.SetString("installed", DateTime.UtcNow.AddHours(-25).ToExactString());
        var counted = new CountedEvents();
        counted.Listen();
        var (cake, heard) = (new ActionEventBase("CAKE", 1, 2, 3) { Type = ActionEventType.DAILY }, new List<string>());
        cake.OnChangeValue += (key, value) => heard.Add($"{key} is {value}");
        cake.OnSendEvent += (_, value) => heard.Add($"told at {value}");
        cake.OnResetValue += (_, value) => heard.Add($"begins with {value}");
        PeriodicTimer.Add(cake);
        foreach (var value in (int[])[2, 3])
        {
            ActionEventManager.SetValue("CAKE", value);
            Wait(seconds: 11);
            Assert.That(cake.Value, Is.EqualTo(value == 2 ? 0 : 3), "only the first look was on a new day");
        }
        Assert.That(counted.Names, Is.EqualTo(["CAKE", "CAKE_1", "CAKE_2", "CAKE", "CAKE_3"]));
        Assert.That(heard, Is.EqualTo(["CAKE is 2", "told at 2", "told at 2", "begins with 0", "CAKE is 3", "told at 3"]));
    }
}
