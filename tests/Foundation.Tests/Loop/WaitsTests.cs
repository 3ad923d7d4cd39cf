namespace Coppermere.Foundation.Tests.Loop;

public sealed class WaitsTests
{
    private GameLoop _loop;

    [SetUp]
    public void SetUp() => _loop = new();

    [TearDown]
    public void TearDown() => _loop.Dispose();

    [Test]
    public void Waits_end_in_the_expected_frame()
    {
        var waits = _loop.Waits;
        var ready = false;
        var (next, second, real, until) = (waits.NextFrame(), waits.Seconds(1), waits.RealSeconds(0.05f), waits.Until(() => ready));
        _loop.Clock.Speed = 0.5f;
        _loop.Step();
        Assert.That((next.IsCompleted, until.IsCompleted), Is.EqualTo((true, false)));
        ready = true;
        for (var i = 1; i < 3; i++) _loop.Step();
        Assert.That((until.IsCompleted, real.IsCompleted, second.IsCompleted), Is.EqualTo((true, true, false)));
        for (var i = 3; i < 119; i++) _loop.Step();
        Assert.That(second.IsCompleted, Is.False);
        _loop.Step();
        Assert.That(second.IsCompleted, Is.True);
    }

    [TestCase(2, true, 2)]
    [TestCase(9, false, 3)]
    public void Conditional_wait_ends_when_the_time_is_up(int frameOfChange, bool isTrue, int lastFrame)
    {
        var frame = 0;
        var until = _loop.Waits.Until(() => frame >= frameOfChange, timeout: 0.05f);
        for (; !until.IsCompleted; _loop.Step()) frame++;
        Assert.That((until.Result, frame), Is.EqualTo((isTrue, lastFrame)));
    }

    [Test]
    public void Awaiting_code_continues_inside_the_call_that_ends_the_task()
    {
        var gate = new TaskCompletionSource();
        var passed = false;
        async Task Pass()
        {
            await gate.Task;
            passed = true;
        }
        Pass().Forget();
        gate.SetResult();
        Assert.That(passed);
    }

    [Test]
    public void Code_returns_to_the_game_thread_after_work_on_another_one()
    {
        var thread = 0;
        async Task Ask()
        {
            await Task.Run(() => { });
            thread = Environment.CurrentManagedThreadId;
        }
        var asking = Ask();
        SpinWait.SpinUntil(() =>
        {
            _loop.Step();
            return asking.IsCompleted;
        }, millisecondsTimeout: 5000);
        Assert.That(thread, Is.EqualTo(Environment.CurrentManagedThreadId));
    }

    [Test]
    public void Work_posted_by_other_threads_runs_exactly_once()
    {
        var (posted, done, isStopped) = (0, 0, false);
        Action work = () => done++;
        var posting = Task.Run(() =>
        {
            for (; !Volatile.Read(ref isStopped); posted++) _loop.FrameQueue.Post(work);
        });
        while (done < 1_000_000 && !posting.IsCompleted) _loop.Step();
        Volatile.Write(ref isStopped, true);
        posting.Wait();
        _loop.Step();
        Assert.That(done, Is.EqualTo(posted));
    }

    [Test]
    public void Errors_of_unawaited_tasks_are_reported_but_cancellation_is_not()
    {
        var errors = new List<string>();
        Action<Exception, string> listen = (error, _) => errors.Add(error.Message);
        Background.Failed += listen;
        using var stop = new CancellationTokenSource();
        _loop.Waits.Seconds(0.1f, stop.Token).Forget();
        _loop.Waits.Until(() => throw new InvalidOperationException("condition"), stop.Token).Forget();
        _loop.Step();
        stop.Cancel();
        _loop.Step();
        Background.Failed -= listen;
        Assert.That(errors, Is.EqualTo(new[] { "condition" }));
    }

    [Test]
    public void Long_chain_of_tasks_does_not_overflow_the_stack()
    {
        var gate = new TaskCompletionSource();
        Task last = gate.Task;
        async Task After(Task before) => await before;
        for (var i = 0; i < 100_000; i++) last = After(last);
        gate.SetResult();
        for (var i = 0; i < 100 && !last.IsCompleted; i++) _loop.Step();
        Assert.That(last.IsCompleted);
    }
}
