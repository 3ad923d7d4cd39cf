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
    public async Task Facebook_is_not_called_when_unreachable_or_signed_out()
    {
        Assert.That((await FBHelper.RequestFriends()).Error, Is.EqualTo(NOT_LOGINED));
        _library.IsReachable = false;
        Assert.That((await FBHelper.Login()).Error, Is.EqualTo(NOT_REACHABLE));
        Assert.That((await FBHelper.RequestFriends()).Error, Is.EqualTo(NOT_REACHABLE));
        Assert.That(_library.Asked, Is.Empty);
    }

    [Test]
    public void Friends_are_read_from_the_response()
    {
        Await(FBHelper.Login());
        _library.Friends = """{ "data": [{ "id": "7", "name": "Finn", "picture": { "data": { "url": "https://faces.invalid/7" } } }] }""";
        Assert.That(Await(FBHelper.RequestFriends()).Error, Is.EqualTo(NONE));
        Assert.That(FBHelper.Friends, Is.EqualTo(new[] { new FBUser("7", "Finn", "https://faces.invalid/7") }));
    }

    [TestCase("no JSON")]
    [TestCase("{}")]
    [TestCase("""{ "data": [{ "id": 7 }] }""")]
    public async Task Invalid_responses_give_no_friends(string answer)
    {
        await FBHelper.Login();
        _library.Friends = answer;
        await FBHelper.RequestFriends();
        Assert.That(FBHelper.Friends, Is.Empty);
    }

    [TestCase("Kim", "Robin Sasha")]
    [TestCase("", "")]
    public async Task Sign_in_with_Facebook_gives_the_player_a_name_and_friends(string player, string friends)
    {
        var facebook = new LocalFacebook(new Sheet(player), ["Robin", "Kim", "Sasha"]);
        FacebookInitializer.Initialize(facebook);
        var bridge = new FacebookLoginBridge(facebook);
        Assert.That(await bridge.Login(), Is.EqualTo(player.Length > 0));
        Assert.That((bridge.GetDisplayName(), string.Join(' ', await bridge.GetFriends())), Is.EqualTo((player, friends)));
        Assert.That(new FacebookLoginBridge(facebook).UniqueId, Is.EqualTo(player), "also after the next start");
        bridge.Logout();
        Assert.That(new FacebookLoginBridge(facebook).UniqueId, Is.Empty);
        Assert.That(await bridge.GetFriends(), Is.Empty, "friends are only known while the player is signed in");
    }

    [Test]
    public async Task Failed_sign_in_is_not_treated_as_canceled()
    {
        _library.Fault = "away";
        await Assert.ThrowsAsync<IOException>(new FacebookLoginBridge(_library).Login);
    }

    [TestCase(2, true)]
    [TestCase(4, false)]
    public void Sign_in_is_canceled_if_no_answer_arrives_after_the_player_returns(int seconds, bool isSignedIn)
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
    public void Limited_data_use_is_set_only_once()
    {
        FacebookInitializer.Initialize(_library);
        Restart();
        FacebookInitializer.Initialize(_library);
        Assert.That(_library.Asked, Is.EqualTo(["LDU"]));
    }

    private sealed class Sheet(string player) : ISignInSheet
    {
        public Task<SocialIdentity?> SignIn(LoginBridge.TYPE service) =>
            Task.FromResult(player.Length > 0 ? new SocialIdentity(player, player, "secret") : null);
    }
}
