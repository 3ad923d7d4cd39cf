using VelModule.Network;
using VovUzorudid.Helios;
using static VovUzorudid.Helios.LoginResult;
using static VovUzorudid.Helios.ResolveDuplicateLoginResult;

namespace Coppermere.Account.Tests;

public sealed class SocialLoginTests : AccountFixture
{
    [Test]
    public void Signing_in_leads_to_the_same_account_again()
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
    public void Who_has_two_accounts_keeps_the_one_that_he_chooses(ResolveDuplicateLoginResult? choice, bool hasFollowed, LoginResult result, string kept)
    {
        StartOn(new());
        SignInAs("fox");
        var accounts = new Dictionary<string, string?> { ["old"] = HeliosHelper.UserId };
        Resolver = new Chooser(choice, hasFollowed);
        var (computer, inLetters) = (new Preferences(), "");
        StartOn(computer, open: () => Tarnwick.Help.OnSetCustomMetaData = (_, userId) => inLetters = userId);
        accounts["new"] = HeliosHelper.UserId;

        Assert.That(SignInAs("fox"), Is.EqualTo(result));
        Assert.That((HeliosHelper.UserId, inLetters), Is.EqualTo((accounts[kept], accounts[kept])));
        Assert.That((HeliosHelper.IsReady, HeliosHelper.IsSocialLoggedIn), Is.EqualTo((true, result != VelLoginFail)));
        Assert.That(StartOn(computer), Is.EqualTo(Success));
        Assert.That(HeliosHelper.UserId, Is.EqualTo(accounts[kept]));
        Assert.That(TakeErrors(), Has.Length.EqualTo(choice is null ? 1 : 0));
    }

    [TestCase(SelectServer, SuccessWithResolveDuplicateLogin, true)]
    [TestCase(ResolveDuplicateLoginResult.Error, Success, false)]
    public void A_sign_in_that_has_gone_to_another_account_is_settled_at_the_next_start(
        ResolveDuplicateLoginResult choice, LoginResult result, bool isSignedIn)
    {
        var computer = new Preferences();
        StartOn(computer);
        SignInAs("fox");
        Resolver = new Chooser(SelectClient, hasFollowed: true);
        StartOn(new());
        SignInAs("fox");

        Resolver = new Chooser(choice, choice == SelectServer);
        Assert.That(StartOn(computer), Is.EqualTo(result));
        Assert.That((HeliosHelper.IsReady, HeliosHelper.IsSocialLoggedIn), Is.EqualTo((true, isSignedIn)));
    }

    [Test]
    public void Who_cannot_be_asked_signs_nobody_out()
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
    public void A_session_that_ends_while_the_player_chooses_stays_ended()
    {
        StartOn(new());
        SignInAs("fox");
        Resolver = new Chooser(SelectClient, hasFollowed: true) { Chosen = HeliosHelper.SetSessionExpire };
        StartOn(new());
        SignInAs("fox");
        Assert.That(HeliosHelper.CurrentState, Is.EqualTo(LoginState.SessionExpired));
    }

    [Test]
    public void A_service_that_is_never_ready_keeps_nobody_from_signing_out()
    {
        StartOn(new());
        SignInAs("fox");
        var service = new Sleeper();
        HeliosHelper.AddLoginBridge(service);
        Await(SignOut(), step: 1);
        Assert.That((HeliosHelper.IsSocialLoggedIn, service.IsLoggedOut), Is.EqualTo((false, true)));
        Assert.That(Loop.Clock.RealNow, Is.LessThan(10));
    }

    [Test]
    public void A_service_that_is_away_is_no_fault_of_the_game()
    {
        StartOn(new());
        HeliosHelper.AddLoginBridge(new FacebookLoginBridge(new LocalFacebook(new Nobody(), [])));
        Assert.That(Await(HeliosHelper.SocialLogin(LoginBridge.TYPE.FACEBOOK)), Is.EqualTo(VelLoginFail));
        Assert.That(HeliosHelper.IsReadyToSocialLogin);
    }

    [Test]
    public void Who_was_cut_off_at_the_start_can_still_sign_in_later()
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

    /// <param name="choice">Null for one that fails.</param>
    /// <param name="hasFollowed">The game has gone to the account that was chosen.</param>
    private sealed class Chooser(ResolveDuplicateLoginResult? choice, bool hasFollowed) : IDuplicateLoginResolver
    {
        public Action Chosen { get; init; } = () => { };

        public int ExecuteOrder => 0;

        public bool IsReadyToResolve => true;

        public Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey)
        {
            Assert.That(HeliosHelper.CurrentState, Is.EqualTo(LoginState.DuplicateLogin));
            Chosen();
            return Task.FromResult(choice ?? throw new NotSupportedException("a fault of the game's own"));
        }

        public Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result) => Task.FromResult(hasFollowed);
    }

    private sealed class Nobody : ISignInSheet
    {
        public Task<SocialIdentity?> Ask(LoginBridge.TYPE service) => throw new IOException("away");
    }

    private sealed class Sleeper() : LoginBridge(TYPE.FACEBOOK, "SLEEPER")
    {
        public bool IsLoggedOut { get; private set; }

        public override bool IsReady => false;

        public override void Logout() => IsLoggedOut = true;

        protected override Task<SocialIdentity?> Ask() => Task.FromResult<SocialIdentity?>(null);
    }
}
