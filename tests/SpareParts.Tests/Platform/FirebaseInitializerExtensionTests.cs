using Tarnwick;
using VovUzorudid;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.SpareParts.Tests;

public sealed class FirebaseInitializerExtensionTests : ServicesFixture, IMessaging
{
    private TaskCompletionSource<bool> _start = new();

    [TestCase(true, "early calm, elsewhere calm, late calm")]
    [TestCase(false, "")]
    public void Calls_wait_for_Firebase_and_are_dropped_if_it_fails(bool isAvailable, string logged)
    {
        _start = new();
        var counted = new RecordedEvents { AnalyticsType = ANALYTICS_TYPE.FIREBASE };
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.AddSender(new PropertySender(counted));
        FirebaseInitializer.Init(this).Forget();
        Log("early");
        Await(Task.Run(() => Log("elsewhere")));
        FirebaseInitializer.SetUserPropertyWithInitSafety("style", "calm");
        Assert.That((FirebaseInitializer.FinishedCheckFirebase, counted.Names.Count()), Is.EqualTo((false, 0)));
        _start.SetResult(isAvailable);
        Log("late");
        Assert.That(FirebaseInitializer.FinishedCheckFirebase);
        Assert.That(string.Join(", ", counted.Names.Select(name => $"{name} {counted.Of(name).Single()["style"]}")), Is.EqualTo(logged));
    }

    Task<bool> IMessaging.Start(Action<FirebaseMessageArgs> received) => _start.Task;

    private static bool Log(string name)
    {
        FirebaseInitializer.InvokeWithInitSafety(() => AnalyticsHelper.LogEvent(name));
        return true;
    }
}
