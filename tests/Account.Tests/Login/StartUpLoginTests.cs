using VelModule.Network;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

public sealed class StartUpLoginTests : AccountFixture
{
    [Test]
    public void First_start_creates_an_account_that_later_ones_use()
    {
        var computer = new Preferences();
        Assert.That(StartOn(computer), Is.EqualTo(LoginResult.Success));
        var userId = HeliosHelper.UserId;
        Assert.That((HeliosHelper.IsReady, userId), Is.EqualTo((true, HeliosHelper.UserId)).And.Not.Null);

        Assert.That(StartOn(computer), Is.EqualTo(LoginResult.Success));
        Assert.That(HeliosHelper.UserId, Is.EqualTo(userId));
    }

    [TestCase("off")]
    [TestCase("slow")]
    [TestCase("broken")]
    [TestCase("silent")]
    [TestCase("odd")]
    [TestCase("forgetful")]
    [TestCase("failing")]
    public void Start_ends_and_keeps_the_account_whatever_the_server_does(string server)
    {
        LocalServers.Add("silent", (_, _) => LocalServers.Text(""));
        LocalServers.Add("odd", (_, _) => LocalServers.Text("""{"result":"success","session":""}"""));
        LocalServers.Add("forgetful", (_, _) => LocalServers.Text(BackendClient.SessionExpired));
        LocalServers.Add("failing", (_, _) => throw new NotSupportedException("a bug in the game"));
        var computer = new Preferences();

        foreach (var isKnown in new[] { false, true })
        {
            if (isKnown) StartOn(computer);
            var userId = isKnown ? HeliosHelper.UserId : null;
            AnswerBy(server);
            Assert.That(StartOn(computer, step: 1), Is.EqualTo(LoginResult.VelLoginFail));
            Assert.That(Loop.Clock.RealNow, Is.LessThan(60));
            Assert.That(Await(HeliosHelper.WaitReady()), Is.False);
            TakeErrors();

            AnswerBy("account");
            Assert.That(StartOn(computer), Is.EqualTo(LoginResult.Success));
            if (isKnown) Assert.That(HeliosHelper.UserId, Is.EqualTo(userId));
        }
    }

    [Test]
    public void Account_is_kept_if_the_server_refuses_the_login()
    {
        var account = AccountServer.Make(new(Folder, isShared: true));
        LocalServers.Add("busy", (request, stop) =>
            request.RequestUri!.AbsolutePath == "/Login" ? LocalServers.Text("""{"result":"failure","reason":"busy"}""") : account.Answer(request, stop));
        var computer = new Preferences();
        StartOn(computer);
        var userId = HeliosHelper.UserId;

        AnswerBy("busy");
        Assert.That(StartOn(computer), Is.EqualTo(LoginResult.VelLoginFail));
        AnswerBy("account");
        Assert.That((StartOn(computer), HeliosHelper.UserId), Is.EqualTo((LoginResult.Success, userId)));
    }

    [Test]
    public void Login_is_retried_only_until_it_succeeds()
    {
        AnswerBy("off");
        StartOn(new());
        AnswerBy("account");
        var tries = 0;
        HeliosHelper.OnBeforeInit += () => tries++;
        Assert.That((Await(HeliosHelper.RetryInitAsync()), Await(HeliosHelper.RetryInitAsync()), tries), Is.EqualTo((true, true, 1)));
    }

    [Test]
    public void Account_is_kept_if_the_server_folder_was_replaced()
    {
        var computer = new Preferences();
        StartOn(computer);
        var userId = HeliosHelper.UserId;
        foreach (var kind in Directory.GetDirectories(Folder)) Directory.Delete(kind, recursive: true);
        Assert.That(StartOn(computer), Is.EqualTo(LoginResult.Success));
        Assert.That(HeliosHelper.UserId, Is.EqualTo(userId));
    }

    [Test]
    public void Player_starts_anew_after_the_account_was_deleted_elsewhere()
    {
        var computer = new Preferences();
        StartOn(computer);
        var userId = HeliosHelper.UserId;
        Preferences.Current.SetInt("coins", 7);
        Assert.That(Await(HeliosHelper.DeleteUser()), Is.EqualTo(ErrorReason.Ok));

        Restart();
        HeliosHelper.InitAsync().Forget();
        Assert.That(SpinWait.SpinUntil(() =>
        {
            Loop.Step(0);
            return Loop.App.IsQuitting;
        }, millisecondsTimeout: 60_000));

        HeliosHelper.CheckAccountDeletion();
        Assert.That(Preferences.Current.HasKey("coins"), Is.False);
        Assert.That(StartOn(computer), Is.EqualTo(LoginResult.Success));
        Assert.That(HeliosHelper.UserId, Is.Not.EqualTo(userId));
    }
}
