using VelModule.Network;

namespace Coppermere.Services.Tests;

public sealed class CheckRoutineTests : ServicesFixture
{
    [Test]
    public void Only_changes_are_reported_even_if_the_listener_fails()
    {
        var reports = "";
        Func<bool> answer = () => true;
        var routine = new CheckRoutine(() => Task.FromResult(answer()), Record) { MaxTryCount = 3, TryInterval = 1, ReachableInterval = 10 };
        routine.Run().Forget();
        Wait(seconds: 25);
        Assert.That(reports, Is.EqualTo("yes "));

        answer = () => throw new InvalidOperationException("check");
        Wait(seconds: 6); // the next check is due after 5 seconds; then two checks fail, and a report needs three
        Assert.That(reports, Is.EqualTo("yes "));
        Wait(seconds: 10);
        Assert.That(reports, Is.EqualTo("yes no "));

        answer = () => true;
        Wait(seconds: 2);
        Assert.That(reports, Is.EqualTo("yes no yes "));
        Assert.That(TakeErrors(), Has.Exactly(3).EqualTo("listener"));

        void Record(bool isReachable)
        {
            reports += isReachable ? "yes " : "no ";
            throw new InvalidOperationException("listener");
        }
    }

    [Test]
    public void Without_a_network_no_request_is_made()
    {
        var (reports, requests, hasNetwork) = ("", 0, false);
        var routine = new CheckRoutine(() => Task.FromResult(++requests > 0), isReachable => reports += isReachable ? "yes " : "no ", () => hasNetwork);
        routine.Run().Forget();
        Assert.That((reports, requests), Is.EqualTo(("no ", 0)));
        hasNetwork = true;
        Wait(seconds: 2);
        Assert.That((reports, requests), Is.EqualTo(("no yes ", 1)));
        hasNetwork = false;
        Wait(seconds: 2);
        Assert.That((reports, requests), Is.EqualTo(("no yes no ", 1)));

        routine.StopUpdateLoop();
        hasNetwork = true;
        Wait(seconds: 2);
        Assert.That((reports, requests), Is.EqualTo(("no yes no ", 1)));
    }
}
