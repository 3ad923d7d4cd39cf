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
        _world.Scenes.Lasting.Root.Add(_thing);
    }

    [TearDown]
    public void TearDown() => _world.Dispose();

    [Test]
    public void A_motion_arrives_exactly_and_in_time()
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
    public void Every_ease_begins_and_ends_where_it_should()
    {
        foreach (var (name, ease) in Ease.Named)
        {
            Assert.That((ease.At(0), ease.At(1)), Is.EqualTo((0f, 1f)), name);
            Assert.That(ease.At(0.5001f) - ease.At(0.4999f), Is.Zero.Within(0.03f), $"{name} leaps");
        }
    }

    [Test]
    public void A_curve_is_spread_over_a_motion_and_may_end_elsewhere()
    {
        _thing.SlideTo(new(1, 0), 0.2f).With(new Curve((1, 0, 0), (3, 1, 0), (5, 0.25f, 0)).AsEase());
        Run(0.1f);
        Assert.That(_thing.Position.X, Is.EqualTo(1).Within(1e-5f));
        Run(0.1f);
        Assert.That(_thing.Position.X, Is.EqualTo(0.25f));
    }

    [Test]
    public void Nothing_is_allocated_while_things_move()
    {
        _thing.SlideTo(new(1, 0), 9);
        _thing.Shake(5, 9);
        new Sequence().Add(_thing.ScaleTo(2, 9)).Beside(_thing.Run(0, 1, 9, _ => { })).Repeat(2, back: true);
        Run(0.5f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(0.5f);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    [Test]
    public void What_swings_and_trembles_comes_to_rest_where_it_was()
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
    public void Waiting_ends_when_a_motion_is_stopped_or_its_thing_is_gone()
    {
        var calls = 0;
        var stopped = _thing.SlideTo(new(9, 9), 1).Tagged("tag").Then(() => calls++);
        var orphan = _thing.TurnTo(90, 1);
        Run(0.1f);
        var place = _thing.Position;
        _world.Motions.Stop("tag");
        Run(0.1f);
        _thing.Destroy();
        Run(0.1f);
        Assert.That((stopped.Ended.IsCompleted, orphan.Ended.IsCompleted, calls), Is.EqualTo((true, true, 0)));
        Assert.That(_thing.Position, Is.EqualTo(place));
    }

    [Test]
    public void Motions_of_one_tag_may_be_stopped_from_within_one_of_them()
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
    public void A_sequence_keeps_its_times_and_repeats_from_the_start()
    {
        var log = new List<string>();
        var passes = new Sequence()
            .Add(_thing.SlideTo(new(1, 0), 0.2f).Then(() => log.Add("there")))
            .Beside(_thing.TurnTo(90, 0.1f))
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
        Assert.That(_thing.Position.X, Is.LessThan(1), "the second pass begins at the start");
        Run(0.3f);
        Assert.That(string.Join(' ', log), Is.EqualTo("early there call early there call end"));
        Assert.That(passes.IsComplete);
    }

    [TestCase(true, "1.0 0.5, 0.5 0.0", 1)] // what came last goes back first, and nothing is called
    [TestCase(false, "0.5 0.0, 1.0 0.5", 2)]
    public void A_sequence_runs_back_or_begins_anew(bool back, string places, int calls)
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
    public void A_sequence_ends_with_what_it_moves()
    {
        var calls = 0;
        var other = new Thing("other");
        var slide = _thing.SlideTo(new(9, 9), 1);
        var lonely = new Sequence().Add(slide).Pause(1).Call(() => calls++).Then(() => calls++);
        var shared = new Sequence().Add(_thing.TurnTo(90, 1)).Beside(other.SlideTo(Vector2.One, 0.3f)).Then(() => calls += 10);
        Run(0.1f);
        _world.Motions.Stop(_thing);
        Assert.That((lonely.Ended.IsCompleted, slide.Ended.IsCompleted, shared.IsRunning), Is.EqualTo((true, true, true)));
        Run(2);
        Assert.That((calls, other.Position), Is.EqualTo((10, Vector2.One)));
    }

    [Test]
    public void Nobody_waits_for_a_motion_that_has_failed()
    {
        var failed = _thing.SlideTo(Vector2.One, 0.1f).Then(() => throw new InvalidOperationException("callback"));
        var other = _thing.TurnTo(90, 0.1f);
        var wait = failed.Ended;
        Run(0.2f);
        Assert.That((wait.IsCompleted, other.IsComplete), Is.EqualTo((true, true)));
    }

    [Test]
    public void An_endless_motion_swings_and_an_empty_sequence_ends_with_the_next_step()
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
