namespace Coppermere.Stage.Tests;

public sealed class ClipPlayerTests
{
    private readonly List<string> _calls = [];
    private World _world;
    private Thing _thing;
    private ClipPlayer _player;

    [SetUp]
    public void SetUp()
    {
        _calls.Clear();
        _world = new();
        _player = new(
            new Clip("idle", 1) { Loops = true }.Call(0, () => _calls.Add("idle")),
            new Clip("jump", 0.4f)
                .Move("body", Moved.Y, (0, 0), (0.2f, 10), (0.4f, 0))
                .Move("shadow", Moved.Active, (0, true), (0.2f, false), (0.4f, true))
                .Call(0.2f, () => _calls.Add("top"))
                .Call(0.4f, () => _calls.Add("down"))
                .Next("idle"));
        _thing = new("thing", _player) { new Thing("body"), new Thing("shadow") };
        _world.Scenes.Persistent.Root.Add(_thing);
    }

    [TearDown]
    public void TearDown() => _world.Dispose();

    [Test]
    public void A_trigger_plays_its_clip_and_then_the_next()
    {
        _player.SetTrigger("jump");
        Run(12);
        Assert.That(_thing.Child("body")!.Position.Y, Is.EqualTo(10).Within(0.5f));
        Assert.That(_thing.Child("shadow")!.Active, Is.False);
        Run(13);
        Assert.That(_thing.Child("shadow")!.Active);
        Assert.That(_player.Playing?.Name, Is.EqualTo("idle"));
        Assert.That(_calls, Is.EqualTo(new[] { "top", "down", "idle" }));
    }

    [Test]
    public void Clips_make_each_call_once_even_in_a_long_frame()
    {
        _player.Play("jump");
        _world.Step(3);
        Assert.That(_calls, Is.EqualTo(new[] { "top", "down" }));
        _calls.Clear();
        Run(3 * 60 + 2);
        Assert.That(_calls, Is.EqualTo(new[] { "idle", "idle", "idle", "idle" }), "a loop calls once in each pass");
    }

    [Test]
    public void Playback_restarts_with_the_first_clip_after_hiding()
    {
        _player.Play("jump");
        Run(5);
        _thing.Active = false;
        _thing.Active = true;
        Assert.That(_player.Playing?.Name, Is.EqualTo("idle"));
    }

    [Test]
    public void Values_changed_by_a_clip_are_restored_in_the_next_one()
    {
        var sprite = new Sprite { Tint = new(1, 0, 0) };
        var thing = new Thing("lamp",
            new ClipPlayer(
                new Clip("dark", 1),
                new Clip("lit", 0.1f)
                    .Move("flame", Moved.Tint, (0, Color.White), (0.1f, Color.Black))
                    .Move("flame", Moved.Picture, (0, "fire"))
                    .Move("flame", Moved.Alpha, Ease.Linear, (0, 1), (0.1f, 0))))
        {
            new Thing("flame", sprite),
        };
        _world.Pictures.Add(_world.Pictures.Plain with { Name = "fire" });
        _world.Scenes.Persistent.Root.Add(thing);
        var player = thing.Find<ClipPlayer>()!;
        player.SetTrigger("lit");
        Run(10);
        Assert.That((sprite.Tint, sprite.Picture?.Name, player.Playing), Is.EqualTo((Color.Black.WithAlpha(0), "fire", default(Clip))));
        thing.Active = false;
        thing.Active = true;
        Assert.That((sprite.Tint, sprite.Picture), Is.EqualTo((new Color(1, 0, 0), default(Picture))));
    }

    [Test]
    public void Triggering_the_next_clip_does_not_interrupt_the_current_one()
    {
        _player.SetTrigger("jump");
        _player.SetTrigger("idle");
        Run(12);
        _player.SetTrigger("idle");
        Run(1);
        Assert.That(_player.Playing?.Name, Is.EqualTo("jump"));
        _player.SetTrigger("jump");
        _player.ResetTrigger("jump");
        Run(13);
        Assert.That(_player.Playing?.Name, Is.EqualTo("idle"));
    }

    private void Run(int frames)
    {
        for (var i = 0; i < frames; i++) _world.Step();
    }
}
