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
        Assert.That((AnalyticsHelper.GetUserProperty("play_style", ANALYTICS_TYPE.FLECHET), AnalyticsHelper.GetUserProperty("early", ANALYTICS_TYPE.FLECHET)),
            Is.EqualTo(("calm", "")));
    }
}
