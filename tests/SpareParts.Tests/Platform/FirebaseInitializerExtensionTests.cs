using Tarnwick;
using VovUzorudid;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.SpareParts.Tests;

public sealed class FirebaseInitializerExtensionTests : ServicesFixture, IMessaging
{
    private TaskCompletionSource<bool> _start = new();

    [TestCase(true, "early calm, elsewhere calm, late calm")]
    [TestCase(false, "")]
    public void Calls_wait_until_messages_can_come_and_are_dropped_if_they_cannot(bool isThere, string told)
    {
        _start = new();
        var counted = new CountedEvents { AnalyticsType = ANALYTICS_TYPE.FIREBASE };
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.AddSender(new PropertySender(counted));
        FirebaseInitializer.Init(this).Forget();
        Tell("early");
        Await(Task.Run(() => Tell("elsewhere")));
        FirebaseInitializer.SetUserPropertyWithInitSafety("style", "calm");
        Assert.That((FirebaseInitializer.FinishedCheckFirebase, counted.Names.Count()), Is.EqualTo((false, 0)));
        _start.SetResult(isThere);
        Tell("late");
        Assert.That(FirebaseInitializer.FinishedCheckFirebase);
        Assert.That(string.Join(", ", counted.Names.Select(name => $"{name} {counted.Of(name).Single()["style"]}")), Is.EqualTo(told));
    }

    Task<bool> IMessaging.Start(Action<FirebaseMessageArgs> received) => _start.Task;

    private static bool Tell(string name)
    {
        FirebaseInitializer.InvokeWithInitSafety(() => AnalyticsHelper.LogEvent(name));
        return true;
    }
}
