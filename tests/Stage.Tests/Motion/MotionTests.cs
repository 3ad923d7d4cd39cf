using System.Globalization;
using System.Numerics;

namespace Coppermere.Stage.Tests;

public sealed class MotionTests
{
    private World _world;
    private Thing _thing;

    [SetUp]
    public void SetUp()
    {
        _world = new();
        _thing = new("thing");
        _world.Scenes.Persistent.Root.Add(_thing);
    }

    [TearDown]
    public void TearDown() => _world.Dispose();

    [Test]
    public void A_motion_ends_exactly_at_its_target_and_on_time()
    {
        var motion = _thing.SlideTo(new(1, 0), 0.5f).With(Ease.Linear).After(0.5f);
        Run(0.75f);
        Assert.That(_thing.Position.X, Is.EqualTo(0.5f).Within(0.01f));
        _world.Clock.Speed = 0;
        Run(1);
        Assert.That(_thing.Position.X, Is.EqualTo(0.5f).Within(0.01f));
        _world.Clock.Speed = 1;
        Run(0.3f);
        Assert.That(_thing.Position, Is.EqualTo(Vector2.UnitX));
        Assert.That(motion.Ended.IsCompleted);
    }

    [Test]
    public void Every_ease_goes_from_0_to_1_without_a_jump()
    {
        foreach (var (name, ease) in Ease.Named)
        {
            Assert.That((ease.At(0), ease.At(1)), Is.EqualTo((0f, 1f)), name);
            Assert.That(ease.At(0.5001f) - ease.At(0.4999f), Is.Zero.Within(0.03f), $"{name} jumps");
        }
    }

    [Test]
    public void A_curve_as_ease_may_end_away_from_the_target()
    {
        _thing.SlideTo(new(1, 0), 0.2f).With(new Curve((1, 0, 0), (3, 1, 0), (5, 0.25f, 0)).AsEase());
        Run(0.1f);
        Assert.That(_thing.Position.X, Is.EqualTo(1).Within(1e-5f));
        Run(0.1f);
        Assert.That(_thing.Position.X, Is.EqualTo(0.25f));
    }

    [Test]
    public void Running_motions_allocate_nothing()
    {
        _thing.SlideTo(new(1, 0), 9);
        _thing.Shake(5, 9);
        new Sequence().Add(_thing.ScaleTo(2, 9)).Join(_thing.Run(0, 1, 9, _ => { })).Repeat(2, back: true);
        Run(0.5f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(0.5f);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    [Test]
    public void Shaking_and_punching_end_at_the_start_values()
    {
        _thing.Position = new(3, 4);
        _thing.Shake(5, 0.4f, vibrations: 30);
        _thing.PunchScale(new(0.5f), 0.4f);
        Run(0.2f);
        Assert.That(_thing.Scale, Is.Not.EqualTo(Vector2.One));
        Run(0.4f);
        Assert.That((_thing.Position, _thing.Scale), Is.EqualTo((new Vector2(3, 4), Vector2.One)));
    }

    [Test]
    public void Awaiting_a_motion_ends_when_it_is_stopped_or_its_thing_destroyed()
    {
        var calls = 0;
        var stopped = _thing.SlideTo(new(9, 9), 1).Tagged("tag").Then(() => calls++);
        var unfinished = _thing.TurnTo(90, 1);
        Run(0.1f);
        var place = _thing.Position;
        _world.Motions.Stop("tag");
        Run(0.1f);
        _thing.Destroy();
        Run(0.1f);
        Assert.That((stopped.Ended.IsCompleted, unfinished.Ended.IsCompleted, calls), Is.EqualTo((true, true, 0)));
        Assert.That(_thing.Position, Is.EqualTo(place));
    }

    [Test]
    public void A_callback_can_stop_all_motions_with_the_same_tag()
    {
        var calls = 0;
        for (var i = 0; i < 3; i++)
        {
            _thing.TurnBy(10, 0.1f).Tagged("tag").Then(() =>
            {
                calls++;
                _world.Motions.Stop("tag");
                _thing.SlideTo(new(1, 1), 0.1f).Tagged("tag");
            });
        }
        Run(0.5f);
        Assert.That((calls, _thing.Position), Is.EqualTo((1, Vector2.One)));
    }

    [Test]
    public void A_sequence_keeps_its_times_and_can_be_repeated()
    {
        var log = new List<string>();
        var passes = new Sequence()
            .Add(_thing.SlideTo(new(1, 0), 0.2f).Then(() => log.Add("there")))
            .Join(_thing.TurnTo(90, 0.1f))
            .Pause(0.1f)
            .Call(() => log.Add("call"))
            .CallAt(0.05f, () => log.Add("early"))
            .Repeat(2)
            .Then(() => log.Add("end"));
        Run(0.15f);
        Assert.That((string.Join(' ', log), _thing.Angle), Is.EqualTo(("early", 90f)));
        Run(0.1f);
        Assert.That(_thing.Position.X, Is.EqualTo(1));
        Run(0.12f);
        Assert.That(_thing.Position.X, Is.LessThan(1), "the second pass starts from the beginning");
        Run(0.3f);
        Assert.That(string.Join(' ', log), Is.EqualTo("early there call early there call end"));
        Assert.That(passes.IsComplete);
    }

    [TestCase(true, "1.0 0.5, 0.5 0.0", 1)] // the second pass runs backwards and calls nothing
    [TestCase(false, "0.5 0.0, 1.0 0.5", 2)]
    public void A_repeated_sequence_runs_backwards_or_restarts(bool back, string places, int calls)
    {
        var (second, called) = (new Thing("second"), 0);
        new Sequence()
            .Add(_thing.SlideTo(new(1, 0), 0.2f).With(Ease.Linear))
            .Call(() => called++)
            .Add(second.SlideBy(new(1, 0), 0.2f).With(Ease.Linear))
            .Repeat(-1, back);
        Run(0.5f);
        var halfway = Places();
        Run(0.2f);
        Assert.That((halfway + ", " + Places(), called), Is.EqualTo((places, calls)));

        string Places() => string.Create(CultureInfo.InvariantCulture, $"{_thing.Position.X:0.0} {second.Position.X:0.0}");
    }

    [Test]
    public void A_sequence_ends_when_its_last_motion_is_stopped()
    {
        var calls = 0;
        var other = new Thing("other");
        var slide = _thing.SlideTo(new(9, 9), 1);
        var single = new Sequence().Add(slide).Pause(1).Call(() => calls++).Then(() => calls++);
        var shared = new Sequence().Add(_thing.TurnTo(90, 1)).Join(other.SlideTo(Vector2.One, 0.3f)).Then(() => calls += 10);
        Run(0.1f);
        _world.Motions.Stop(_thing);
        Assert.That((single.Ended.IsCompleted, slide.Ended.IsCompleted, shared.IsRunning), Is.EqualTo((true, true, true)));
        Run(2);
        Assert.That((calls, other.Position), Is.EqualTo((10, Vector2.One)));
    }

    [Test]
    public void Awaiting_a_motion_ends_when_its_callback_throws()
    {
        var failed = _thing.SlideTo(Vector2.One, 0.1f).Then(() => throw new InvalidOperationException("callback"));
        var other = _thing.TurnTo(90, 0.1f);
        var wait = failed.Ended;
        Run(0.2f);
        Assert.That((wait.IsCompleted, other.IsComplete), Is.EqualTo((true, true)));
    }

    [Test]
    public void Endless_motions_swing_and_empty_sequences_end_in_the_next_step()
    {
        _thing.SlideTo(new(1, 0), 0.1f).With(Ease.Linear).Repeat(-1, back: true);
        var empty = new Sequence();
        Assert.That(empty.IsRunning);
        _world.Step();
        Assert.That(empty.IsComplete);
        Run(10 * 0.2f + 0.15f - Clock.Step);
        Assert.That(_thing.Position.X, Is.EqualTo(0.5f).Within(0.01f));
    }

    private void Run(float seconds)
    {
        for (var i = 0; i < (int)MathF.Round(seconds * Clock.Rate); i++) _world.Step();
    }
}
