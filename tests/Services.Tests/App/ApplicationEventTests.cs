using Tarnwick;
using VovUzorudid.Base;

namespace Coppermere.Services.Tests.App;

public sealed class ApplicationEventTests : ServicesFixture
{
    private readonly List<string> _heard = [];

    [SetUp]
    public void Clear() => _heard.Clear();

    [Test]
    public void Listeners_hear_in_their_order_and_a_failing_one_keeps_no_other_from_saving()
    {
        Listener early = new("early", _heard), late = new("late", _heard, 32), broken = new("broken", _heard) { Fails = true };
        foreach (var listener in (Listener[])[late, broken, early, early]) ApplicationEventHelper.AddListener(listener);
        Loop.App.Quit();
        Assert.That(_heard, Is.EqualTo(new[] { "early paused", "late paused", "early quit", "late quit" }));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "broken", "broken" }));
    }

    [Test]
    public void A_return_from_where_the_game_sent_the_player_is_no_return()
    {
        PlatformContext.Instance.Initialize();
        Platform.OnEnterFromApplicationPause += () => _heard.Add("back");
        Platform.SetRecoverPoint("webpage");
        PutAside();
        Assert.That(_heard, Is.Empty);
        PutAside();
        Assert.That(_heard, Is.EqualTo(new[] { "back" }));
    }

    [Test]
    public void The_first_run_ends_when_the_game_is_first_put_aside()
    {
        PlatformContext.Instance.Initialize();
        Assert.That(PlatformContext.Instance.IsFirstRun);
        PutAside();
        Restart();
        PlatformContext.Instance.Initialize();
        Assert.That(PlatformContext.Instance.IsFirstRun, Is.False);
    }

    private void PutAside()
    {
        Loop.App.Pause();
        Loop.App.Resume();
    }

    private sealed class Listener(string name, List<string> heard, int order = 0) : IApplicationEventListener
    {
        public int CallbackOrder => order;
        public bool Fails { get; init; }
        public void OnApplicationPause(bool paused) => Hear("paused");
        public void OnApplicationQuit() => Hear("quit");

        private void Hear(string what)
        {
            if (Fails) throw new InvalidOperationException(name);
            heard.Add($"{name} {what}");
        }
    }
}
