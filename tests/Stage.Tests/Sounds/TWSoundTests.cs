namespace Coppermere.Stage.Tests;

public sealed class TWSoundTests
{
    [Test]
    public void A_sound_is_not_repeated_within_its_minimum_interval()
    {
        using var world = new World();
        var device = new Recorder();
        Assert.That(world.Sounds.Play("other"), Is.Null, "without a device there is silence");
        world.Sounds.Device = device;
        for (var i = 0; i < 6; i++)
        {
            world.Sounds.Play("pop", minInterval: 0.04f);
            world.Sounds.Play("click", minInterval: 0, volume: 0.5f);
            world.Step();
        }
        Assert.That(device.Played.Count(sound => sound.Name == "pop"), Is.EqualTo(2));
        Assert.That(device.Played.Count(sound => sound.Name == "click"), Is.EqualTo(6));

        world.Clock.Speed = 0;
        world.Sounds.Play("pop");
        world.Step(1);
        Assert.That(world.Sounds.Play("pop"), Is.Null, "the interval is measured in game time");
    }

    [Test]
    public void A_clip_plays_its_sounds_in_its_own_world()
    {
        using var world = new World();
        using var other = new World(); // the newest world is World.Current
        var device = new Recorder();
        world.Sounds.Device = device;
        world.Scenes.Persistent.Root.Add(new Thing("bell", new ClipPlayer(new Clip("ring", 1).Call(0.1f, thing => thing.World.Sounds.Play("ding")))));
        for (var i = 0; i < 3; i++) world.Step();
        Assert.That(device.Played, Is.Empty);
        for (var i = 0; i < 10; i++) world.Step();
        Assert.That(device.Played.Select(sound => sound.Name), Is.EqualTo(new[] { "ding" }));
    }

    [Test]
    public void Music_can_be_restarted_while_it_fades_out()
    {
        using var world = new World();
        var device = new Recorder();
        world.Sounds.Device = device;
        world.Sounds.PlayBGM("map", useFade: false);
        world.Step();
        world.Sounds.StopBGM(fadeTime: 1);
        for (var i = 0; i < 30; i++) world.Step();
        world.Sounds.PlayBGM("map", useFade: false);
        for (var i = 0; i < 60; i++) world.Step();
        Assert.That(device.Played.Where(sound => sound.IsPlaying), Is.EqualTo(new[] { new Recorder.Sound("map", true) { Volume = 1, IsPlaying = true } }));
    }

    [Test]
    public void Music_starts_as_soon_as_there_is_a_device_and_fades_to_the_next()
    {
        using var world = new World();
        var device = new Recorder();
        world.Sounds.PlayBGM("map", useFade: false);
        Run(3);
        world.Sounds.Device = device;
        world.Sounds.VolumeOfBGM = 0.5f;
        Run(1);
        world.Sounds.PlayBGM("level");
        world.Sounds.PlayBGM("level");
        Run(31); // the duration of a fade: half a second
        Assert.That(device.Played, Is.EqualTo(new[]
        {
            new Recorder.Sound("map", true) { Volume = 0, IsPlaying = false },
            new Recorder.Sound("level", true) { Volume = 0.5f, IsPlaying = true },
        }));

        world.Sounds.VolumeOfBGM = 0;
        Run(6);
        Assert.That(device.Played[^1].Volume, Is.EqualTo(0.3f).Within(0.01), "the volume changes gradually");
        Run(10);
        Assert.That(device.Played[^1], Is.EqualTo(new Recorder.Sound("level", true) { Volume = 0, IsPlaying = true }), "silent music keeps playing");

        void Run(int frames)
        {
            for (var i = 0; i < frames; i++) world.Step();
        }
    }

    [Test]
    public void A_missing_sound_is_logged_once()
    {
        using var world = new World();
        using var log = new ErrorLog();
        world.Sounds.AddNames(["pop"]);
        for (var i = 0; i < 3; i++) world.Sounds.Play("pup");
        world.Sounds.PlayBGM("pup");
        world.Sounds.Play("pop");
        Assert.That((log.Errors.Count, world.Sounds.IsPlayingBGM()), Is.EqualTo((1, false)));
    }

    [Test]
    public void Playing_effects_can_be_changed_stopped_and_limited()
    {
        using var world = new World();
        var device = new Recorder();
        var sounds = world.Sounds;
        sounds.Device = device;
        sounds.SetMaxChannelForClip("rain", 2);
        for (var i = 0; i < 3; i++) sounds.Play("rain", loops: true, minInterval: 0, volume: 0.5f, pitch: 1.5f);
        Assert.That(device.Played, Has.Count.EqualTo(2), "the limit");
        Assert.That(sounds.PlayOnce("rain"), Is.Null);

        sounds.SetVolumeSFX(0.5f);
        Assert.That(device.Played, Has.All.EqualTo(new Recorder.Sound("rain", true) { Volume = 0.25f, Pitch = 1.5f }));
        sounds.SetPitch("rain", 2);
        world.Step(0.25f);
        Assert.That(device.Played, Has.All.Property("Pitch").EqualTo(1.75f));
        world.Step(0.25f);
        sounds.Stop("rain");
        Assert.That(device.Played, Has.All.EqualTo(new Recorder.Sound("rain", true) { Volume = 0.25f, Pitch = 2, IsPlaying = false }));
        Assert.That((sounds.IsPlaying("rain"), sounds.PlayOnce("rain") is not null, sounds.IsPlaying("rain")),
            Is.EqualTo((false, true, true)), "a stopped playback doesn't count");

        sounds.PlayBGM("map", useFade: false);
        world.Step();
        sounds.StopAll();
        world.Step();
        Assert.That(device.Played.Any(sound => sound.IsPlaying), Is.False);
    }

    [Test]
    public void A_channel_is_free_when_its_music_has_ended()
    {
        using var world = new World();
        var device = new Recorder();
        world.Sounds.Device = device;
        world.Sounds.PlayBGM("map", useFade: false);
        world.Sounds.PlayBGM("rain", volume: 0.5f, channel: 2, loop: false, useFade: false);
        world.Step();
        Assert.That(device.Played.Select(sound => (sound.Name, sound.Volume)), Is.EqualTo(new[] { ("rain", 0.5f), ("map", 1) }));
        device.Played[0].IsPlaying = false;
        world.Step();
        Assert.That((world.Sounds.IsPlayingBGM(), world.Sounds.IsPlayingBGM(2)), Is.EqualTo((true, false)));
        world.Sounds.StopBGMAll(useFade: false);
        world.Step();
        Assert.That(device.Played[1].IsPlaying, Is.False);
    }

    private sealed class Recorder : ISoundDevice
    {
        public List<Sound> Played { get; } = [];

        public IPlayingSound Play(string name, float volume, bool loops)
        {
            Played.Add(new(name, loops) { Volume = volume });
            return Played[^1];
        }

        public sealed record Sound(string Name, bool Loops) : IPlayingSound
        {
            public bool IsPlaying { get; set; } = true;
            public float Volume { get; set; }
            public float Pitch { get; set; } = 1;
            public void Stop() => IsPlaying = false;
        }
    }
}
