using VovUzorudid.Helios;
using VovUzorudid.Social;
using static VovUzorudid.Social.FB_ERROR_TYPE;

namespace Coppermere.Account.Tests;

public sealed class FacebookTests : ServicesFixture
{
    private FacebookLibrary _library;

    [SetUp]
    public void Install()
    {
        _library = new();
        FBHelper.Facebook = _library;
    }

    [Test]
    public async Task Who_is_not_there_is_not_asked()
    {
        Assert.That((await FBHelper.RequestFriends()).Error, Is.EqualTo(NOT_LOGINED));
        _library.IsReachable = false;
        Assert.That((await FBHelper.Login()).Error, Is.EqualTo(NOT_REACHABLE));
        Assert.That((await FBHelper.RequestFriends()).Error, Is.EqualTo(NOT_REACHABLE));
        Assert.That(_library.Asked, Is.Empty);
    }

    [Test]
    public void Friends_have_names()
    {
        Await(FBHelper.Login());
        _library.Friends = """{ "data": [{ "id": "7", "name": "Finn", "picture": { "data": { "url": "https://faces.invalid/7" } } }] }""";
        Assert.That(Await(FBHelper.RequestFriends()).Error, Is.EqualTo(NONE));
        Assert.That(FBHelper.Friends, Is.EqualTo(new[] { new FBUser("7", "Finn", "https://faces.invalid/7") }));
    }

    [TestCase("no JSON")]
    [TestCase("{}")]
    [TestCase("""{ "data": [{ "id": 7 }] }""")]
    public async Task An_answer_that_makes_no_sense_names_no_friends(string answer)
    {
        await FBHelper.Login();
        _library.Friends = answer;
        await FBHelper.RequestFriends();
        Assert.That(FBHelper.Friends, Is.Empty);
    }

    [TestCase("Kim", "Robin Sasha")]
    [TestCase("", "")]
    public async Task Who_signs_in_with_Facebook_has_a_name_and_friends(string player, string friends)
    {
        var facebook = new LocalFacebook(new Sheet(player), ["Robin", "Kim", "Sasha"]);
        FacebookInitializer.Initialize(facebook);
        var bridge = new FacebookLoginBridge(facebook);
        Assert.That(await bridge.Login(), Is.EqualTo(player.Length > 0));
        Assert.That((bridge.GetDisplayName(), string.Join(' ', await bridge.GetFriends())), Is.EqualTo((player, friends)));
        Assert.That(new FacebookLoginBridge(facebook).UniqueId, Is.EqualTo(player), "also after the next start");
        bridge.Logout();
        Assert.That(new FacebookLoginBridge(facebook).UniqueId, Is.Empty);
        Assert.That(await bridge.GetFriends(), Is.Empty, "they were his");
    }

    [Test]
    public async Task Who_cannot_be_asked_is_not_taken_for_somebody_who_does_not_want_to()
    {
        _library.Fault = "away";
        await Assert.ThrowsAsync<IOException>(new FacebookLoginBridge(_library).Login);
    }

    [TestCase(2, true)]
    [TestCase(4, false)]
    public void Who_has_closed_the_page_of_Facebook_is_not_waited_for(int seconds, bool isSignedIn)
    {
        _library.Friends = """{ "id": "1", "name": "Kim", "picture": { "data": { "url": "" } } }""";
        _library.Page = new();
        var login = new FacebookLoginBridge(_library).Login();
        Loop.App.Pause();
        Wait(seconds: 60);
        Loop.App.Resume();
        Wait(seconds);
        _library.Page.SetResult();
        Wait(seconds: 1);
        Assert.That(login.Result, Is.EqualTo(isSignedIn));
    }

    [Test]
    public void Facebook_hears_once_to_keep_little_of_the_player()
    {
        FacebookInitializer.Initialize(_library);
        Restart();
        FacebookInitializer.Initialize(_library);
        Assert.That(_library.Asked, Is.EqualTo(["LDU"]));
    }

    private sealed class Sheet(string player) : ISignInSheet
    {
        public Task<SocialIdentity?> Ask(LoginBridge.TYPE service) => Task.FromResult(player.Length > 0 ? new SocialIdentity(player, player, "secret") : null);
    }
}
