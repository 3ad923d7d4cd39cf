using Tarnwick.SocialAPI;
using VovUzorudid.Social;

namespace Coppermere.SpareParts.Tests;

public sealed class BoasterTests : ServicesFixture
{
    private FacebookLibrary _library;

    [SetUp]
    public void Install()
    {
        _library = new();
        FBHelper.Facebook = _library;
    }

    [TestCase("""{ "postId": "1" }""", true)]
    [TestCase("""{ "cancelled": true }""", false)]
    public async Task Posts_only_with_the_players_permission(string shared, bool isPublished)
    {
        _library.Shared = shared;
        await FBHelper.Login();
        Assert.That(await Boaster.FacebookPost("Look!", "https://picture.invalid"), Is.EqualTo(isPublished));
        Assert.That(await Boaster.FacebookPostImage([1], "Look!"));
        Assert.That(_library.Asked, Is.EqualTo(new[]
        {
            "public_profile,email,user_friends,publish_actions,read_friendlists",
            "GET /me/permissions", "DELETE /me/permissions", "publish_actions", "GET /me/permissions", "Look!", "POST me/photos",
        }));
    }

    [TestCase(true)]
    [TestCase(false)]
    public async Task Callback_ends_the_current_post(bool isDone)
    {
        await FBHelper.Login();
        await Boaster.FacebookReadyToPublish();
        _library.Answering = new();
        var posted = Boaster.FacebookPost("Look!", "https://picture.invalid");
        Assert.That(posted.IsCompleted, Is.False);
        Boaster.facebookComposerCompleted(isDone);
        Assert.That(await posted, Is.EqualTo(isDone));
    }

    [Test]
    public async Task Makes_no_requests_while_Facebook_is_unreachable()
    {
        _library.IsReachable = false;
        Assert.That(await Boaster.FacebookLikePage("https://page.invalid"), Is.False);
        Assert.That(_library.Asked, Is.Empty);
    }
}
