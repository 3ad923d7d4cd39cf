using VelModule.Network;
using VovUzorudid.Helios;
using static VovUzorudid.Helios.LoginResult;
using static VovUzorudid.Helios.ResolveDuplicateLoginResult;

namespace Coppermere.Account.Tests;

public sealed class SocialLoginTests : AccountFixture
{
    [Test]
    public void Signing_in_again_leads_to_the_same_account()
    {
        StartOn(new());
        Assert.That(SignInAs(null), Is.EqualTo(NativeLoginFail));
        Assert.That(HeliosHelper.IsReadyToSocialLogin);

        Assert.That(SignInAs("fox"), Is.EqualTo(Success));
        Assert.That(HeliosHelper.LoggedInType, Is.EqualTo(Service));
        Assert.That(StartOn(Preferences.Current), Is.EqualTo(Success));
        Assert.That(HeliosHelper.GetLoginBridge(Service)!.UniqueId, Is.EqualTo("fox"));

        Await(SignOut());
        Assert.That((HeliosHelper.IsSocialLoggedIn, HeliosHelper.GetLoginBridge(Service)!.UniqueId), Is.EqualTo((false, "")));
        Assert.That(SignInAs("fox"), Is.EqualTo(Success));
        Assert.That(Await(HeliosHelper.SocialLogin(LoginBridge.TYPE.APPLE)), Is.EqualTo(NotSupportedSocial));
    }

    [TestCase(SelectClient, true, SuccessWithResolveDuplicateLogin, "new")]
    [TestCase(SelectServer, true, SuccessWithResolveDuplicateLogin, "old")]
    [TestCase(SelectServer, false, VelLoginFail, "new")]
    [TestCase(ResolveDuplicateLoginResult.Error, false, VelLoginFail, "new")]
    [TestCase(null, false, VelLoginFail, "new")]
    public void Player_with_two_accounts_keeps_the_chosen_one(ResolveDuplicateLoginResult? choice, bool isGameMoved, LoginResult result, string kept)
    {
        StartOn(new());
        SignInAs("fox");
        var accounts = new Dictionary<string, string?> { ["old"] = HeliosHelper.UserId };
        Resolver = new Chooser(choice, isGameMoved);
        var (computer, reportedId) = (new Preferences(), "");
        StartOn(computer, open: () => Tarnwick.Help.OnSetCustomMetaData = (_, userId) => reportedId = userId);
        accounts["new"] = HeliosHelper.UserId;

        Assert.That(SignInAs("fox"), Is.EqualTo(result));
        Assert.That((HeliosHelper.UserId, reportedId), Is.EqualTo((accounts[kept], accounts[kept])));
        Assert.That((HeliosHelper.IsReady, HeliosHelper.IsSocialLoggedIn), Is.EqualTo((true, result != VelLoginFail)));
        Assert.That(StartOn(computer), Is.EqualTo(Success));
        Assert.That(HeliosHelper.UserId, Is.EqualTo(accounts[kept]));
        Assert.That(TakeErrors(), Has.Length.EqualTo(choice is null ? 1 : 0));
    }

    [TestCase(SelectServer, SuccessWithResolveDuplicateLogin, true)]
    [TestCase(ResolveDuplicateLoginResult.Error, Success, false)]
    public void Sign_in_that_was_linked_to_another_account_is_resolved_at_the_next_start(
        ResolveDuplicateLoginResult choice, LoginResult result, bool isSignedIn)
    {
        var computer = new Preferences();
        StartOn(computer);
        SignInAs("fox");
        Resolver = new Chooser(SelectClient, isGameMoved: true);
        StartOn(new());
        SignInAs("fox");

        Resolver = new Chooser(choice, choice == SelectServer);
        Assert.That(StartOn(computer), Is.EqualTo(result));
        Assert.That((HeliosHelper.IsReady, HeliosHelper.IsSocialLoggedIn), Is.EqualTo((true, isSignedIn)));
    }

    [Test]
    public void Player_stays_signed_in_if_the_server_does_not_answer()
    {
        var computer = new Preferences();
        StartOn(computer);
        SignInAs("fox");
        var account = AccountServer.Make(new(Folder, isShared: true));
        LocalServers.Add("account", (request, stop) =>
            request.RequestUri!.AbsolutePath == "/GetSocialId" ? LocalServers.Text("") : account.Answer(request, stop));
        Assert.That(StartOn(computer), Is.EqualTo(Success));
        Assert.That(HeliosHelper.IsSocialLoggedIn);
    }

    [Test]
    public void Session_that_expires_during_the_choice_stays_expired()
    {
        StartOn(new());
        SignInAs("fox");
        Resolver = new Chooser(SelectClient, isGameMoved: true) { Chosen = HeliosHelper.SetSessionExpire };
        StartOn(new());
        SignInAs("fox");
        Assert.That(HeliosHelper.CurrentState, Is.EqualTo(LoginState.SessionExpired));
    }

    [Test]
    public void Signing_out_works_if_a_service_is_never_ready()
    {
        StartOn(new());
        SignInAs("fox");
        var service = new NeverReadyBridge();
        HeliosHelper.AddLoginBridge(service);
        Await(SignOut(), step: 1);
        Assert.That((HeliosHelper.IsSocialLoggedIn, service.IsLoggedOut), Is.EqualTo((false, true)));
        Assert.That(Loop.Clock.RealNow, Is.LessThan(10));
    }

    [Test]
    public void Sign_in_with_an_unavailable_service_fails_without_a_logged_error()
    {
        StartOn(new());
        HeliosHelper.AddLoginBridge(new FacebookLoginBridge(new LocalFacebook(new UnavailableSheet(), [])));
        Assert.That(Await(HeliosHelper.SocialLogin(LoginBridge.TYPE.FACEBOOK)), Is.EqualTo(VelLoginFail));
        Assert.That(HeliosHelper.IsReadyToSocialLogin);
    }

    [Test]
    public void Player_can_sign_in_after_an_offline_start()
    {
        AnswerBy("off");
        StartOn(new());
        Assert.That(SignInAs("fox"), Is.EqualTo(VelLoginFail));
        AnswerBy("account");
        Assert.That(SignInAs("fox"), Is.EqualTo(Success));
    }

    private static async Task<bool> SignOut()
    {
        await HeliosHelper.SocialLogout();
        return true;
    }

    /// <param name="choice">The chosen account. If null, choosing throws an exception.</param>
    /// <param name="isGameMoved">The saved game can be synced with the chosen account.</param>
    private sealed class Chooser(ResolveDuplicateLoginResult? choice, bool isGameMoved) : IDuplicateLoginResolver
    {
        public Action Chosen { get; init; } = () => { };

        public int ExecuteOrder => 0;

        public bool IsReadyToResolve => true;

        public Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey)
        {
            Assert.That(HeliosHelper.CurrentState, Is.EqualTo(LoginState.DuplicateLogin));
            Chosen();
            return Task.FromResult(choice ?? throw new NotSupportedException("a bug in the game"));
        }

        public Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result) => Task.FromResult(isGameMoved);
    }

    private sealed class UnavailableSheet : ISignInSheet
    {
        public Task<SocialIdentity?> SignIn(LoginBridge.TYPE service) => throw new IOException("away");
    }

    private sealed class NeverReadyBridge() : LoginBridge(TYPE.FACEBOOK, "SLEEPER")
    {
        public bool IsLoggedOut { get; private set; }

        public override bool IsReady => false;

        public override void Logout() => IsLoggedOut = true;

        protected override Task<SocialIdentity?> RequestIdentity() => Task.FromResult<SocialIdentity?>(null);
    }
}
