using System.Web;
using Tarnwick;

namespace Coppermere.Services.Tests;

public sealed class HelpShiftManagerTests : ServicesFixture
{
    [Test]
    public void Help_mail_contains_the_latest_details()
    {
        Configure("""{ "helpAddress": "help@coppermere.invalid" }""");
        var desk = new HelpShiftManager(_ => { });
        Tarnwick.Help.SetCustomMetaData("helios_user_id", "guest");
        Tarnwick.Help.SetCustomMetaData("helios_user_id", "last & best");
        var letter = new Uri(desk.Letter);
        var body = HttpUtility.ParseQueryString(letter.Query)["body"];
        Assert.That($"{letter.Scheme}:{letter.UserInfo}@{letter.Host}", Is.EqualTo("mailto:help@coppermere.invalid"));
        Assert.That(body, Does.Contain("\r\nhelios_user_id: last & best").And.Contain($"vid: {Profile.VID}").And.Not.Contain("guest"));
    }
}
