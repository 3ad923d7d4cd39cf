using Tarnwick;
using VelModule.Network;
using VovUzorudid.AnalyticsAppsflyer;

namespace Coppermere.Services.Tests;

public sealed class RevenueCapTests : ServicesFixture
{
    [TestCase("12.5", 12.5)]
    [TestCase("much", null)]
    [TestCase("NaN", null)]
    [TestCase("-1", null)]
    [TestCase("off", null)]
    [TestCase("slow", null)]
    [TestCase("broken", null)]
    [SetCulture("de-DE")]
    public void Revenue_limit_does_not_depend_on_the_locale_and_has_a_timeout(string answer, double? cap)
    {
        var query = "";
        LocalServers.Add("revenue", (request, _) =>
        {
            query = Encryptor.Decrypt(System.Web.HttpUtility.ParseQueryString(request.RequestUri!.Query)["data"]!);
            return LocalServers.Text(answer);
        });
        var server = answer is "off" or "slow" or "broken" ? answer : "revenue";
        Configure($$"""
            {
                "storeType": 2, "requestKey": "0123456789abcdef",
                "revenueUrl": "https://revenue.invalid", "hosts": { "revenue.invalid": "{{server}}" }
            }
            """);
        Assert.That(Await(AppsFlyerAdRevenueHelper.GetECPMCap("VIDEO"), step: 1), Is.EqualTo(cap));
        Assert.That(query, server == "revenue" ? Does.StartWith("platform=android&adtype=video&geo=") : Is.Empty);
    }
}
