using VelModule.Network;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

public sealed class DeletionTests : AccountFixture
{
    [TestCase("", "DeleteId response is null")]
    [TestCase("""{"result":"failure","reason":"not today"}""", "not today")]
    [TestCase("""{"result":"success"}""", "")]
    [TestCase(null, "Not Logined")]
    public void Deletion_returns_the_servers_result_and_logs_it_once(string? answer, string reason)
    {
        if (answer is null) AnswerBy("off");
        var counted = new RecordedEvents();
        StartOn(new(), open: counted.Listen);
        LocalServers.Add("account", (_, _) => LocalServers.Text(answer ?? ""));

        Assert.That(Await(HeliosHelper.DeleteUser()), Is.EqualTo(new ErrorReason(reason.Length == 0, reason)));
        Assert.That(HeliosHelper.IsReady, Is.EqualTo(reason.Length > 0 && answer is not null));
        Assert.That(counted.Of("account_deletion").Select(values => string.Join(": ", values.Values)),
            Is.EqualTo(new[] { reason.Length > 0 ? $"fail: {reason}" : "success: " }));
    }

    [Test]
    public void Account_is_kept_if_the_player_does_not_sign_in_again()
    {
        StartOn(new());
        SignInAs("fox");
        HeliosHelper.GetLoginBridge(Service)!.Logout();
        Player = null;
        Assert.That(Await(HeliosHelper.DeleteUser()), Is.EqualTo(new ErrorReason(false, "Login Failed")));
        Assert.That(HeliosHelper.IsReady);
    }

    [Test]
    public void Deletion_requires_a_fresh_sign_in_with_Apple()
    {
        StartOn(new());
        var apple = new Apple();
        HeliosHelper.AddLoginBridge(apple);
        Await(HeliosHelper.SocialLogin(LoginBridge.TYPE.APPLE));
        Assert.That(Await(HeliosHelper.DeleteUser()), Is.EqualTo(ErrorReason.Ok));
        Assert.That(apple.SignIns, Is.EqualTo(2));
    }

    [Test]
    public void Deletion_fails_with_the_reason_if_the_service_is_unavailable()
    {
        StartOn(new());
        var apple = new Apple();
        HeliosHelper.AddLoginBridge(apple);
        Await(HeliosHelper.SocialLogin(LoginBridge.TYPE.APPLE));
        apple.Reset();
        apple.Fault = "unavailable";
        Assert.That(Await(HeliosHelper.DisconnectSocialLogin()), Is.False);
        Assert.That(Await(HeliosHelper.DeleteUser()), Is.EqualTo(new ErrorReason(false, "unavailable")));
    }

    private sealed class Apple() : LoginBridge(TYPE.APPLE, "APPLE")
    {
        public int SignIns { get; private set; }

        public string? Fault { get; set; }

        protected override Task<SocialIdentity?> RequestIdentity()
        {
            SignIns++;
            if (Fault is not null) throw new IOException(Fault);
            return Task.FromResult<SocialIdentity?>(new("fox", "fox", SocialToken.For("APPLE", "fox")));
        }
    }
}
