namespace Coppermere.SpareParts.Tests;

public sealed class TaskManagerTests : StageFixture
{
    [Test]
    public void Actions_run_in_the_requested_frame()
    {
        var done = new List<string>();
        TaskManager.DoNextFrame(() => done.Add("at once"), 0);
        TaskManager.DoNextFrame(() => done.Add("two frames"), 2);
        TaskManager.DoSecondsAfter(() => done.Add("a tenth"), 0.1f);
        Assert.That(done, Is.EqualTo(new[] { "at once" }));
        Step(2);
        Assert.That(done, Has.Count.EqualTo(2));
        Step(4);
        Assert.That(done, Is.EqualTo(new[] { "at once", "two frames", "a tenth" }));
    }

    [Test]
    public void Routines_are_paused_and_stopped_together()
    {
        var (plain, managed) = (0, 0);
        TaskRunner.Instance.Run(async waits =>
        {
            for (; ; plain++) await waits.NextFrame();
        });
        TaskRunner.Instance.RunManaged(async waits =>
        {
            for (; ; managed++) await waits.NextFrame();
        });
        TaskManager.DoNextFrame(() => plain = 0, 7);
        TaskManager.DoSecondsAfter(() => plain = 0, 0.12f);
        Step(3);
        Assert.That((plain, managed), Is.EqualTo((3, 3)));
        TaskRunner.Instance.PauseManaged();
        Step(3);
        Assert.That((plain, managed), Is.EqualTo((6, 3)));
        TaskRunner.Instance.ResumeManaged();
        TaskRunner.Instance.Stop();
        Step();
        Assert.That((plain, managed), Is.EqualTo((6, 4)));
        TaskRunner.Instance.Destroy();
        Step(3);
        Assert.That((plain, managed), Is.EqualTo((6, 4)));
    }

    [Test]
    public void RunSync_skips_all_waits()
    {
        var steps = 0;
        TaskRunner.RunSync(async waits =>
        {
            await waits.Seconds(3600);
            for (; steps < 5; steps++) await waits.NextFrame();
        });
        Assert.That(steps, Is.EqualTo(5));
    }

    [Test]
    public void Actions_of_other_threads_run_in_the_next_frame_even_if_one_fails()
    {
        var done = new List<int>();
        var thread = new Thread(() =>
        {
            TaskManager.ExecuteOnMainThread(() => done.Add(1));
            TaskManager.ExecuteOnMainThread(() => throw new InvalidOperationException("two"));
            TaskManager.ExecuteOnMainThread(() => done.Add(3));
        });
        thread.Start();
        thread.Join();
        TaskManager.ExecuteOnMainThread(() => done.Add(0));
        Step();
        Assert.That(done, Is.EqualTo(new[] { 0, 1, 3 }));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "two" }));
    }
}
