using VovUzorudid.DeepLink;

namespace Coppermere.SpareParts.Tests;

public sealed class DeepLinkCallerTests : ServicesFixture
{
    [Test]
    public void Receiver_reads_the_links_of_the_caller()
    {
        Configure("""{ "bundle": "coppermere.match3" }""");
        IReadOnlyDictionary<string, string>? received = null;
        Dictionary<string, string> sent = new() { ["name"] = "a & b", ["x"] = "1" };
        DeepLinkReceiver.CallIfActivated(DeepLinkCaller.Write("match3", sent), (_, query) => received = query);
        Assert.That(received, Is.EqualTo(sent));
    }
}
