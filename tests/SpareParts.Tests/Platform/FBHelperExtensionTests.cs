using VelModule.Network;
using VovUzorudid.Social;

namespace Coppermere.SpareParts.Tests;

public sealed class FBHelperExtensionTests : ServicesFixture
{
    [Test]
    public void Invites_friends_and_loads_their_pictures_once()
    {
        var fetched = 0;
        FBHelper.Facebook = new FacebookLibrary
        {
            Friends = """{ "data": [{ "id": "7", "name": "Finn", "picture": { "data": { "url": "https://faces.invalid/7" } } }] }""",
        };
        Configure("""{ "hosts": { "faces.invalid": "faces" } }""");
        LocalServers.Add("faces", (_, _) => LocalServers.Text($"face {++fetched}"));
        Assert.That(Await(FBHelper.SendPresent("7")).Error, Is.EqualTo(FB_ERROR_TYPE.NOT_LOGINED));
        Await(FBHelper.Login());
        Await(FBHelper.RequestInvitableFriends());
        var finn = FBHelper.InvitableFriends.Single();
        Assert.That(Await(FBHelper.SendAppInvitations(finn.ID)).Error, Is.EqualTo(FB_ERROR_TYPE.NONE));
        Assert.That(FBHelper.GetPicture(finn), Is.Null);
        for (var i = 0; i < 2; i++) Await(finn.RequestPicture());
        Assert.That(FBHelper.GetPicture(finn), Is.EqualTo("face 1"u8.ToArray()));
    }

    [TestCase("""{ "data": [{ "id": "7" }, 8] }""", 2)]
    [TestCase("""{ "data": [] }""", 0)]
    [TestCase("""{ "data": "none" }""", null)]
    [TestCase("[]", null)]
    [TestCase("out of order", null)]
    public void GetData_returns_the_list_or_null(string text, int? count) =>
        Assert.That(FBHelper.GetData(new(Error: null, text))?.Count, Is.EqualTo(count));
}
