using Coppermere.Support;
using Tarnwick;
using VelModule.Network;
using VelModule.TimeUtility;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.Services.Tests;

public sealed class ActionEventTests : ServicesFixture
{
    private readonly RecordedEvents _counted = new();

    [SetUp]
    public void Listen()
    {
        _counted.DropUnsent();
        Preferences.Current.SetString("installed", ServerTime.DeviceTime().AddHours(-25).ToExactString());
    }

    [Test]
    public void Each_milestone_is_logged_once()
    {
        ActionEventManager.SetValue("AEO_LEVEL", 50); // this value isn't counted, because the player hasn't agreed to analytics yet
        _counted.Listen();
        foreach (var level in (int[])[35, 35, 20, 38, 40]) ActionEventManager.SetValue("AEO_LEVEL", level);
        Restart();
        _counted.Listen();
        ActionEventManager.AddValue("AEO_LEVEL", 1);
        Assert.That(_counted.Names, Is.EqualTo(
            ["AEO_LEVEL", "AEO_LEVEL_10", "AEO_LEVEL_20", "AEO_LEVEL_30", "AEO_LEVEL", "AEO_LEVEL", "AEO_LEVEL_40", "AEO_LEVEL"]));
    }

    [TestCase(23, "", 9, false)]
    [TestCase(23, "", 10, true)]
    [TestCase(25, "", 10, false)]
    [TestCase(23, """{ "ActionEventConfigDataSet": [{ "key": "AEO_LEVEL_CV30", "cv30BoundaryValue": 3 }] }""", 3, true)]
    [TestCase(23, """{ "ActionEventConfigDataSet": [{ "key": "AEO_CONT_CV30", "cv30BoundaryValue": 3 }] }""", 3, false)]
    [TestCase(23, """{ "ActionEventConfigDataSet": "many" }""", 10, true)]
    [TestCase(23, """{ "ActionEventConfigDataSet": [null] }""", 10, true)]
    [TestCase(23, """{ "a": 1, "a": 2 }""", 10, true)]
    [TestCase(23, "<html>", 10, true)]
    public void Reaching_the_limit_on_the_first_day_logs_an_extra_event(int hoursAfterInstall, string configuration, int levels, bool isLogged)
    {
        Preferences.Current.SetString("installed", ServerTime.DeviceTime().AddHours(-hoursAfterInstall).ToExactString());
        Configure("""{ "remoteConfigurationUrl": "https://configuration.invalid/", "hosts": { "configuration.invalid": "configuration" } }""");
        LocalServers.Add("configuration", (_, _) => LocalServers.Text(configuration));
        new RemoteConfiguration().Initialize();
        _counted.Listen();
        ActionEventManager.SetValue("AEO_LEVEL", levels);
        ActionEventManager.SetValue("AEO_LEVEL", levels);
        Assert.That(_counted.Names.Count(name => name == "AEO_LEVEL_CV30"), Is.EqualTo(isLogged ? 1 : 0));
    }

    [TestCase(9 * 60, 23, "1 2 3 4 5 6 7 8 9")]
    [TestCase(15 * 60, 23, "1 2 3 4 5 6 7 8 9 10 11 12 13 14")]
    [TestCase(15 * 60, 25, "")]
    public void Playing_time_of_the_first_day_is_logged_in_steps(int seconds, int hoursAfterInstall, string steps)
    {
        Preferences.Current.SetString("installed", ServerTime.DeviceTime().AddHours(-hoursAfterInstall).ToExactString());
        _counted.Listen();
        ActionEventManager.SetValue("AEO_SKAN", Skan.GetPlayConversionValue(seconds));
        Assert.That(string.Join(' ', _counted.Names.Select(name => name["AEO_SKAN_".Length..])), Is.EqualTo(steps));
    }

    [TestCase(ANALYTICS_TYPE.FLECHET, "AEO_PURCHASE_CV30 AEO_PURCHASE AEO_PURCHASE_99 AEO_PURCHASE")]
    [TestCase(ANALYTICS_TYPE.FIREBASE, "")]
    [TestCase(ANALYTICS_TYPE.APPSFLYER, "")]
    public void Purchases_are_logged_only_to_the_makers(ANALYTICS_TYPE listener, string events)
    {
        Preferences.Current.SetString("installed", ServerTime.DeviceTime().ToExactString());
        var counted = new RecordedEvents { AnalyticsType = listener };
        counted.Listen();
        Platform.AddPurchase(0.99m);
        Platform.AddPurchase(4.99m);
        Assert.That(string.Join(' ', counted.Names.Where(name => name.StartsWith("AEO", StringComparison.Ordinal))), Is.EqualTo(events));
    }

    [TestCase(ActionEventType.D7, 6, "1 2")]
    [TestCase(ActionEventType.D7, 7, "")]
    [TestCase(ActionEventType.D10, 9, "1 2")]
    [TestCase(ActionEventType.D10, 10, "")]
    [TestCase(ActionEventType.INST, 1, "")]
    [TestCase(ActionEventType.LT, 999, "1 2")]
    public void Counters_log_only_within_their_period(ActionEventType type, int days, string steps)
    {
        Preferences.Current.SetString("installed", ServerTime.DeviceTime().Date.AddDays(-days).ToExactString());
        _counted.Listen();
        ActionEventManager.SetActionEvent(new("CAKE", 1, 2) { Type = type });
        ActionEventManager.SetValue("CAKE", 2);
        var counted = _counted.Names
            .Where(name => name.StartsWith("CAKE_", StringComparison.Ordinal) && !name.EndsWith("CV30", StringComparison.Ordinal));
        Assert.That(string.Join(' ', counted.Select(name => name[5..])), Is.EqualTo(steps));
    }

    /// <summary>Coins are counted during a purchase, which must not fail.</summary>
    [Test]
    public void Failing_counter_listener_does_not_disturb_a_purchase()
    {
        _counted.Listen();
        ActionEventManager.GetActionEvent("AEO_USEC")!.OnChangeValue += (_, _) => throw new InvalidOperationException("listener");
        ActionEventManager.GetActionEvent("AEO_USEC")!.AddPrice(2.5f);
        Assert.That((_counted.Names.Contains("AEO_USEC_250"), TakeErrors().Length), Is.EqualTo((true, 1)));
    }

    [Test]
    public void Unknown_counter_logs_an_error()
    {
        _counted.Listen();
        ActionEventManager.SetValue("AEO_OTHER", 1);
        ActionEventManager.AddValue("AEO_OTHER", 1);
        Assert.That(_counted.Names, Is.Empty);
    }

    [Test]
    public void Fractions_of_a_cent_add_up()
    {
        _counted.Listen();
        for (var coin = 0; coin < 180; coin++) ActionEventManager.GetActionEvent("AEO_GETC")!.AddPrice(0.02857f);
        Assert.That(_counted.Names, Does.Contain("AEO_GETC_500"));
    }
}
