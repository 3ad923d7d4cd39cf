using VovUzorudid.DeepLink;

namespace Coppermere.Services.Tests;

public sealed class DeepLinkTests : ServicesFixture
{
    [Test, Platform("Linux")]
    public void Links_are_registered_only_while_switched_on()
    {
        Configure("""{ "bundle": "coppermere.test" }""");
        var folder = Directory.CreateTempSubdirectory();
        LinkRegistration registration = new(folder.FullName, "/opt/my \"$games\"/Coppermere", "a b.dll");
        registration.Set(isOn: false);
        Assert.That(folder.GetFiles("*.desktop"), Is.Empty);
        registration.Set(isOn: true);
        var text = File.ReadAllText(folder.GetFiles("*.desktop").Single().FullName);
        Assert.That(text, Does.Contain("x-scheme-handler/test-twedu;").And.Contain("""Exec="/opt/my \\"\\$games\\"/Coppermere" "a b.dll" %u"""));
        registration.Set(isOn: false);
        Assert.That(folder.GetFiles("*.desktop"), Is.Empty);
    }

    [TestCase("match3-twedu://test?UserLv=5&x=a%20b", "test UserLv=5 x=a b")]
    [TestCase("match3-twedu://test", "test")]
    [TestCase("match3-twedux://test?UserLv=5", null)]
    [TestCase("match3-twedu", null)]
    [TestCase("https://test?UserLv=5", null)]
    [TestCase("--log", null)]
    public void Only_links_with_the_games_own_scheme_are_handled(string link, string? expected)
    {
        Configure("""{ "bundle": "coppermere.match3" }""");
        string? result = null;
        var isHandled = DeepLinkReceiver.CallIfActivated(link,
            (host, query) => result = string.Join(' ', [host, .. query.Select(value => $"{value.Key}={value.Value}")]));
        Assert.That((result, isHandled), Is.EqualTo((expected, expected is not null)));
    }
}
