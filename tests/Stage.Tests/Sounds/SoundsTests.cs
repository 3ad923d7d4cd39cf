namespace Coppermere.Stage.Tests;

public sealed class SoundsTests
{
    [Test]
    public void The_same_sound_keeps_its_distance_and_music_fades_over()
    {
        using var world = new World();
        var device = new Recorder();
        Assert.That(world.Sounds.Play("other"), Is.Null, "without a device there is silence");
        world.Sounds.Device = device;
        for (var i = 0; i < 6; i++)
        {
            world.Sounds.Play("pop", leastInterval: 0.04f);
            world.Sounds.Play("click", leastInterval: 0, volume: 0.5f);
            world.Step();
        }
        Assert.That(device.Played.Count(sound => sound.Name == "pop"), Is.EqualTo(2));
        Assert.That(device.Played.Count(sound => sound.Name == "click"), Is.EqualTo(6));

        world.Sounds.PlayMusic("map", 0);
        world.Sounds.MusicVolume = 0.5f;
        world.Sounds.PlayMusic("level", 0.1f);
        for (var i = 0; i < 10; i++) world.Step();
        Assert.That(device.Played.Where(sound => sound.Loops), Is.EqualTo(new[]
        {
            new Recorder.Sound("map", true) { Volume = 0, IsPlaying = false },
            new Recorder.Sound("level", true) { Volume = 0.5f, IsPlaying = true },
        }));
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
            public void Stop() => IsPlaying = false;
        }
    }
}
