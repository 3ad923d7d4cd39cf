using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.SpareParts.Tests;

public sealed class PropertySenderTests : ServicesFixture
{
    [Test]
    public void Events_contain_the_properties_set_after_the_player_has_agreed()
    {
        var counted = new RecordedEvents();
        AnalyticsHelper.AddSender(new PropertySender(counted));
        AnalyticsHelper.SetUserProperty("early", "1");
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.SetUserProperty("play-style", "calm");
        AnalyticsHelper.LogEvent("won", new EventParameters { { "level", 3 } });
        Assert.That(counted.Of("won").Single(), Is.EqualTo(new Dictionary<string, string> { ["level"] = "3", ["play_style"] = "calm" }));
        Assert.That((AnalyticsHelper.GetUserProperty("play-style", ANALYTICS_TYPE.FLECHET), AnalyticsHelper.GetUserProperty("early", ANALYTICS_TYPE.FLECHET)),
            Is.EqualTo(("calm", "")));
    }

    [Test]
    public void Limits_also_apply_to_the_sender_that_receives_the_events()
    {
        var slow = new SlowSender();
        AnalyticsHelper.AddSender(new PropertySender(slow));
        AnalyticsHelper.SetLogInterval(500);
        AnalyticsHelper.SetLogCountAtOnce(3);
        Assert.That((slow.Interval, slow.RequestCountAtOnce), Is.EqualTo((500, 3)));
    }

    private sealed class SlowSender : IAnalyticsSender, IAnalyticsRequestableSender
    {
        public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.FLECHET;

        public int Interval { get; set; }

        public int RequestCountAtOnce { get; set; }

        public void SendLog(string eventName, EventParameters parameters) { }

        public void DropUnsent() { }
    }
}
