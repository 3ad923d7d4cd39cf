using VelModule.Network;

namespace Coppermere.Team.Tests;

public sealed class GlobalNetworkCheckerTests : ServicesFixture
{
    [Test]
    public void Any_http_response_counts_as_a_network()
    {
        var reports = "";
        Configure("""{ "hosts": { "here.invalid": "broken", "away.invalid": "off" } }""");
        GlobalNetworkChecker.OnNetworkStateChanged += Report;
        Assert.That(reports, Is.Empty, "unknown before the first check");

        GlobalNetworkChecker.SetCheckerWithHttpHead("https://here.invalid/", maxTryCount: 2, tryInterval: 1, reachableInterval: 5);
        Wait(seconds: 10);
        Assert.That((reports, GlobalNetworkChecker.IsReachable), Is.EqualTo(("yes ", true)));
        GlobalNetworkChecker.OnNetworkStateChanged += Report;
        Assert.That(reports, Is.EqualTo("yes yes "), "a new listener gets the current state");
        GlobalNetworkChecker.OnNetworkStateChanged -= Report;

        GlobalNetworkChecker.SetCheckerWithHttpHead("https://away.invalid/", maxTryCount: 2, tryInterval: 1, reachableInterval: 5);
        Wait(seconds: 10);
        Assert.That((reports, GlobalNetworkChecker.IsReachable), Is.EqualTo(("yes yes no ", false)), "the first address is no longer checked");

        void Report(bool isReachable) => reports += isReachable ? "yes " : "no ";
    }
}
