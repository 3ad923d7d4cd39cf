using VovUzorudid.DeepLink;

namespace Coppermere.SpareParts.Tests;

public sealed class DeepLinkCallerTests : ServicesFixture
{
    [Test]
    public void The_links_that_the_game_writes_are_understood()
    {
        Configure("""{ "bundle": "coppermere.match3" }""");
        IReadOnlyDictionary<string, string>? told = null;
        Dictionary<string, string> said = new() { ["name"] = "a & b", ["x"] = "1" };
        DeepLinkReceiver.CallIfActivated(DeepLinkCaller.Write("match3", said), (_, query) => told = query);
        Assert.That(told, Is.EqualTo(said));
    }
}
