using System.Web;
using Tarnwick;

namespace Coppermere.Services.Tests;

public sealed class HelpShiftManagerTests : ServicesFixture
{
    [Test]
    public void Help_mail_contains_the_latest_details()
    {
        Configure("""{ "helpAddress": "help@coppermere.invalid" }""");
        var manager = new HelpShiftManager(_ => { });
        Tarnwick.Help.SetCustomMetaData("helios_user_id", "guest");
        Tarnwick.Help.SetCustomMetaData("helios_user_id", "last & best");
        var link = new Uri(manager.MailLink);
        var body = HttpUtility.ParseQueryString(link.Query)["body"];
        Assert.That($"{link.Scheme}:{link.UserInfo}@{link.Host}", Is.EqualTo("mailto:help@coppermere.invalid"));
        Assert.That(body, Does.Contain("\r\nhelios_user_id: last & best").And.Contain($"vid: {Profile.VID}").And.Not.Contain("guest"));
    }
}
