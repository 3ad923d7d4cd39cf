using VovUzorudid.DeepLink;

namespace Coppermere.Services.Tests;

public sealed class DeepLinkTests : ServicesFixture
{
    [TestCase("match3-twedu://test?UserLv=5&x=a%20b", "test UserLv=5 x=a b")]
    [TestCase("match3-twedu://test", "test")]
    [TestCase("match3-twedux://test?UserLv=5", null)]
    [TestCase("match3-twedu", null)]
    [TestCase("https://test?UserLv=5", null)]
    [TestCase("--log", null)]
    public void Only_links_of_the_games_own_scheme_are_heard(string link, string? heard)
    {
        Configure("""{ "bundle": "coppermere.match3" }""");
        string? told = null;
        var isHeard = DeepLinkReceiver.CallIfActivated(link, (host, query) => told = string.Join(' ', [host, .. query.Select(value => $"{value.Key}={value.Value}")]));
        Assert.That((told, isHeard), Is.EqualTo((heard, heard is not null)));
    }
}
