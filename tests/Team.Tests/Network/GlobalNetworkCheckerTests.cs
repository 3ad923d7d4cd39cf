using VelModule.Network;

namespace Coppermere.Team.Tests;

public sealed class GlobalNetworkCheckerTests : ServicesFixture
{
    [Test]
    public void Any_http_response_counts_as_a_network()
    {
        var told = "";
        Configure("""{ "hosts": { "here.invalid": "broken", "away.invalid": "off" } }""");
        GlobalNetworkChecker.OnNetworkStateChanged += Hear;
        Assert.That(told, Is.Empty, "nobody knows yet");

        GlobalNetworkChecker.SetCheckerWithHttpHead("https://here.invalid/", maxTryCount: 2, tryInterval: 1, reachableInterval: 5);
        Wait(seconds: 10);
        Assert.That((told, GlobalNetworkChecker.IsReachable), Is.EqualTo(("yes ", true)));
        GlobalNetworkChecker.OnNetworkStateChanged += Hear;
        Assert.That(told, Is.EqualTo("yes yes "), "who comes late hears how it stands");
        GlobalNetworkChecker.OnNetworkStateChanged -= Hear;

        GlobalNetworkChecker.SetCheckerWithHttpHead("https://away.invalid/", maxTryCount: 2, tryInterval: 1, reachableInterval: 5);
        Wait(seconds: 10);
        Assert.That((told, GlobalNetworkChecker.IsReachable), Is.EqualTo(("yes yes no ", false)), "the first address isn't asked any more");

        void Hear(bool isReachable) => told += isReachable ? "yes " : "no ";
    }
}
