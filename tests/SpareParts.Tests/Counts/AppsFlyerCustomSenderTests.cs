using Tarnwick;
using VelModule.Network;
using VovUzorudid.AnalyticsAppsflyer;

namespace Coppermere.SpareParts.Tests;

public sealed class AppsFlyerCustomSenderTests : ServicesFixture
{
    private const string Query = "af_siteid=map&af_ad=a%20%26%20b&af_cost_value=2&c=spring&pid=tarnwick&af_cost_model=CPI&af_cost_currency=USD";

    private readonly List<string> _received = [];

    [SetUp]
    public void Listen()
    {
        _received.Clear();
        Configure("""
            {
              "appsflyer_impressionUrl": "https://seen.invalid/", "appsflyer_clickUrl": "https://clicked.invalid/",
              "hosts": { "seen.invalid": "ads", "clicked.invalid": "ads" }
            }
            """);
        LocalServers.Add("ads", (request, _) =>
        {
            _received.Add(request.RequestUri!.AbsoluteUri);
            return LocalServers.Text("");
        });
    }

    [TestCase("123456", "id123456", "idfa")]
    [TestCase("tarnwick.match3", "tarnwick.match3", "advertising_id")]
    public void Reported_address_depends_on_the_store_of_the_advertised_game(string app, string page, string device)
    {
        (Platform.IsTOSAgreed, Platform.IsTargetingAdsAgreed) = (true, true);
        Send(Ad(app));
        Assert.That(_received, Is.EqualTo([$"https://seen.invalid/{page}?{device}={Profile.VID}&{Query}", $"https://clicked.invalid/{page}?{Query}"]));
    }

    [TestCase(false, false)]
    [TestCase(true, false)]
    [TestCase(false, true)]
    public void Reports_nothing_without_full_consent(bool allowsAnalytics, bool allowsTargeting)
    {
        (Platform.IsTOSAgreed, Platform.IsTargetingAdsAgreed) = (allowsAnalytics, allowsTargeting);
        Send(Ad("123456"));
        Assert.That(_received, Is.Empty);
    }

    [Test]
    public void Reports_nothing_without_a_campaign()
    {
        (Platform.IsTOSAgreed, Platform.IsTargetingAdsAgreed) = (true, true);
        var ad = Ad("123456");
        ad.Remove("c");
        Send(ad);
        Assert.That(_received, Is.Empty);
    }

    private void Send(Dictionary<string, string> ad)
    {
        AppsFlyerCustomSender.SendCPImpressionEvent(ad).Forget();
        AppsFlyerCustomSender.SendCPClickEvent(ad).Forget();
        Wait(seconds: 2);
    }

    private static Dictionary<string, string> Ad(string app) =>
        new() { ["appid"] = app, ["af_siteid"] = "map", ["af_ad"] = "a & b", ["af_cost_value"] = "2", ["c"] = "spring" };
}
