using VelModule.Network;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

public sealed class StartUpLoginTests : AccountFixture
{
    [Test]
    public void The_first_start_makes_an_account_that_every_later_one_finds()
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
    public void Whatever_the_server_does_the_start_ends_and_the_account_stays(string server)
    {
        LocalServers.Add("silent", (_, _) => LocalServers.Text(""));
        LocalServers.Add("odd", (_, _) => LocalServers.Text("""{"result":"success","session":""}"""));
        LocalServers.Add("forgetful", (_, _) => LocalServers.Text(BackendClient.SessionExpired));
        LocalServers.Add("failing", (_, _) => throw new NotSupportedException("a fault of the game's own"));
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
    public void A_server_that_lets_nobody_in_for_now_takes_no_account_away()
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
    public void The_account_tells_of_each_try_to_start_and_tries_no_more_once_it_is_there()
    {
        AnswerBy("off");
        StartOn(new());
        AnswerBy("account");
        var tries = 0;
        HeliosHelper.OnBeforeInit += () => tries++;
        Assert.That((Await(HeliosHelper.RetryInitAsync()), Await(HeliosHelper.RetryInitAsync()), tries), Is.EqualTo((true, true, 1)));
    }

    [Test]
    public void Who_gets_another_drive_keeps_his_account()
    {
        var computer = new Preferences();
        StartOn(computer);
        var userId = HeliosHelper.UserId;
        foreach (var kind in Directory.GetDirectories(Folder)) Directory.Delete(kind, recursive: true);
        Assert.That(StartOn(computer), Is.EqualTo(LoginResult.Success));
        Assert.That(HeliosHelper.UserId, Is.EqualTo(userId));
    }

    [Test]
    public void Who_was_deleted_elsewhere_is_told_and_starts_anew()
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
        }, millisecondsTimeout: 10_000));

        HeliosHelper.CheckAccountDeletion();
        Assert.That(Preferences.Current.HasKey("coins"), Is.False);
        Assert.That(StartOn(computer), Is.EqualTo(LoginResult.Success));
        Assert.That(HeliosHelper.UserId, Is.Not.EqualTo(userId));
    }
}
