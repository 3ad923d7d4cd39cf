using Tarnwick;
using VovUzorudid.Core;

namespace Coppermere.Services.Tests.StartUp;

public sealed class StartUpTests : ServicesFixture
{
    private readonly List<string> _done = [];

    [SetUp]
    public void Clear() => _done.Clear();

    [Test]
    public void Services_start_in_order_even_if_one_fails()
    {
        Module.AddModuleContext(new Service(() => _done.Add("first")));
        Module.AddModuleContext(new Service(() => throw new InvalidOperationException("second")));
        Module.AddModuleContext(new Service(() => _done.Add("third")));
        Platform.InitBAAS += () => throw new InvalidOperationException("server");
        Platform.InitBAAS += () => _done.Add("server");
        Platform.OnCompleteInitialize += _ => throw new InvalidOperationException("listener");
        Platform.OnCompleteInitialize += _ => Task.FromException(new InvalidOperationException("late listener"));
        Platform.OnCompleteInitialize += _ =>
        {
            _done.Add("all");
            return Task.CompletedTask;
        };
        var progress = new RecordedProgress();

        StartServices(progress);

        Assert.That(_done, Is.EqualTo(new[] { "server", "first", "third", "all" }));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "server", "second", "listener", "late listener" }));
        Assert.That(progress.Values, Is.Ordered);
        Assert.That(progress.Values[^1], Is.EqualTo(1).Within(1e-6));
        Assert.That(Platform.IsInitialized);
    }

    [Test]
    public void Start_has_a_timeout_for_each_service()
    {
        Platform.OnCompleteInitialize += _ => new TaskCompletionSource().Task;
        var start = Platform.InitAsync();
        Loop.Step(1);
        Assert.That(start.IsCompleted, Is.False);
        for (var i = 0; i < 6; i++) Loop.Step(10); // on a slow machine, a frame is drawn after each of the six steps
        Assert.That(start.IsCompletedSuccessfully);
    }

    [TestCase(-1, 1)] // with this limit, every action counts as long, so a frame is drawn after each
    [TestCase(100, 3)]
    public void Frames_are_drawn_between_long_actions(float longTaskTime, int doneAtOnce)
    {
        AsyncUtility.RunActions("test", ["a", "b", "c"], (name, _) =>
        {
            _done.Add(name);
            return Task.CompletedTask;
        }, longTaskTime: longTaskTime).Forget();
        Assert.That(_done, Has.Count.EqualTo(doneAtOnce));
        for (var i = 0; i < 3; i++) Loop.Step();
        Assert.That(_done, Has.Count.EqualTo(3));
    }

    private sealed class Service(Action start) : IModuleContext
    {
        public void Initialize() => start();
    }

    private sealed class RecordedProgress : IProgress<float>
    {
        public List<float> Values { get; } = [];
        public void Report(float value) => Values.Add(value);
    }
}
