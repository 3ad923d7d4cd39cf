using System.Numerics;

namespace Coppermere.Stage.Tests;

public sealed class ThingTests
{
    private World _world;

    [SetUp]
    public void SetUp() => _world = new();

    [TearDown]
    public void TearDown() => _world.Dispose();

    [Test]
    public void Hooks_are_called_in_order_and_only_while_the_thing_is_live()
    {
        var log = new List<string>();
        var thing = new Thing("a", new HookRecorder(log, "a")) { new Thing("b", new HookRecorder(log, "b")) };
        thing.Active = false;
        Put(thing);
        Assert.That(log, Is.Empty);

        thing.Active = true;
        Assert.That(Take(log), Is.EqualTo("a created, b created, a enabled, b enabled"));
        _world.Step();
        _world.Step();
        Assert.That(Take(log), Is.EqualTo("a started, b started, a update, b update, a late, b late, a update, b update, a late, b late"));

        thing.Active = false;
        _world.Step();
        thing.Active = true;
        Assert.That(Take(log), Is.EqualTo("a disabled, b disabled, a enabled, b enabled"));

        thing.Destroy();
        Assert.That(thing.Exists(), Is.True, "it stays until the frame ends");
        _world.Step();
        Assert.That(thing.Exists(), Is.False);
        Assert.That(Take(log), Does.EndWith("a disabled, b disabled, a destroyed, b destroyed"));
    }

    [Test]
    public void An_exception_in_a_hook_is_reported_and_does_not_stop_other_traits()
    {
        var log = new List<string>();
        var errors = new List<string>();
        Action<Exception, string> listen = (error, where) => errors.Add($"{where}: {error.Message}");
        Background.Failed += listen;
        Put(new("bad", new Updater(() => throw new InvalidOperationException("oh"))));
        Put(new("good", new HookRecorder(log, "good")));
        _world.Step();
        Background.Failed -= listen;
        Assert.That(errors, Is.EqualTo(new[] { "Updater of Persistent/bad: oh" }));
        Assert.That(log, Does.Contain("good update"));
    }

    [Test]
    public void Removing_traits_during_creation_skips_none_of_the_others()
    {
        var log = new List<string>();
        Put(new("root", new Remover(trait => trait.Remove()), new HookRecorder(log, "trait"))
        {
            new Thing("first", new Remover(trait => trait.Thing.DestroyNow())),
            new Thing("second", new HookRecorder(log, "child")),
        });
        Assert.That(Take(log), Is.EqualTo("trait created, child created, trait enabled, child enabled"));
    }

    [Test]
    public void A_thing_hidden_and_shown_within_a_frame_is_still_updated()
    {
        var log = new List<string>();
        var guest = new Thing("guest", new HookRecorder(log, "guest"));
        Put(new("first", new Updater(() => guest.Active = false)));
        Put(guest);
        Put(new("last", new Updater(() => guest.Active = true)));
        _world.Step();
        log.Clear();
        guest.Parent!.Child("first")!.DestroyNow();
        _world.Step();
        Assert.That(Take(log), Is.EqualTo("guest update, guest late"));
    }

    [Test]
    public void A_thing_keeps_its_place_in_the_world_when_it_changes_its_parent()
    {
        var turned = Put(new("turned") { Position = new(3, 4), Angle = 90, Scale = new(2, 2) });
        var mirrored = Put(new("mirrored") { Position = new(-1, 0), Scale = new(-1, 1), Angle = 30 });
        var thing = new Thing("thing") { Position = new(1, 0), Angle = 10 };
        thing.MoveTo(turned);
        Assert.That(Vector2.Distance(thing.WorldPosition, new(3, 6)), Is.LessThan(1e-5));

        var before = thing.PointToWorld(new(1, 1));
        thing.MoveTo(mirrored, keepPlace: true);
        thing.MoveTo(turned, keepPlace: true);
        Assert.That(Vector2.Distance(thing.PointToWorld(new(1, 1)), before), Is.LessThan(1e-4));

        var flat = Put(new("flat") { Scale = Vector2.Zero });
        thing.MoveTo(flat, keepPlace: true);
        Assert.That(float.IsFinite(thing.Position.X) && float.IsFinite(thing.Scale.X), "a scale of zero can't be undone, but does no harm");
    }

    [Test]
    public void Traits_are_found_by_class_and_interface()
    {
        var log = new List<string>();
        var hidden = new Thing("hidden", new HookRecorder(log, "x")) { Active = false };
        var root = Put(new("root") { new Thing("mid") { hidden } });
        Assert.That(root.FindBelow<HookRecorder>(), Is.Null);
        Assert.That(root.FindBelow<IDisposable>(hiddenToo: true), Is.SameAs(hidden.Find<HookRecorder>()));
        Assert.That(root.Child("mid/hidden"), Is.SameAs(hidden));
        Assert.That(hidden.FindAbove<Updater>(), Is.Null);
    }

    private Thing Put(Thing thing)
    {
        thing.MoveTo(_world.Scenes.Persistent.Root);
        return thing;
    }

    private static string Take(List<string> log)
    {
        var text = string.Join(", ", log);
        log.Clear();
        return text;
    }

    private sealed class HookRecorder(List<string> log, string name) : Trait, IDisposable
    {
        public void Dispose() { }
        protected override void OnCreated() => log.Add($"{name} created");
        protected override void OnEnabled() => log.Add($"{name} enabled");
        protected override void OnStarted() => log.Add($"{name} started");
        protected override void OnUpdate() => log.Add($"{name} update");
        protected override void OnLateUpdate() => log.Add($"{name} late");
        protected override void OnDisabled() => log.Add($"{name} disabled");
        protected override void OnDestroyed() => log.Add($"{name} destroyed");
    }

    private sealed class Remover(Action<Trait> remove) : Trait
    {
        protected override void OnCreated() => remove(this);
    }

    private sealed class Updater(Action update) : Trait
    {
        protected override void OnUpdate() => update();
    }
}
