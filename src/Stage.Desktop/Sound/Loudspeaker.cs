using Microsoft.Xna.Framework.Audio;

namespace Coppermere.Stage.Desktop;

/// <summary>Plays the WAV files of a folder. Effects are in memory from the start, music is read when it is wanted.</summary>
public sealed class Loudspeaker : ISoundDevice
{
    private const string MusicPrefix = "bgm_";

    private readonly string _folder;
    private readonly Dictionary<string, Task<SoundEffect>> _sounds = [];
    private readonly List<Playing> _playing = [];

    private Loudspeaker(string folder)
    {
        _folder = folder;
        foreach (var name in NamesIn(folder))
            if (!name.StartsWith(MusicPrefix, StringComparison.Ordinal)) _sounds[name] = Task.FromResult(Load(name));
    }

    public static IEnumerable<string> NamesIn(string folder) =>
        Directory.EnumerateFiles(folder, "*.wav").Select(file => Path.GetFileNameWithoutExtension(file));

    /// <summary>None where the machine has no sound. Takes a while: best called in the background.</summary>
    public static Loudspeaker? TryOpen(string folder)
    {
        if (OperatingSystem.IsLinux() && !HasLinuxSound()) return null; // asked in vain, the system's library fills the console
        try
        {
            SoundEffect.MasterVolume = 1; // the first touch of the device tells whether there is one
            return new(folder);
        }
        catch (NoAudioHardwareException)
        {
            return null;
        }
    }

    public IPlayingSound? Play(string name, float volume, bool loops)
    {
        _playing.RemoveAll(sound => !sound.IsPlaying);
        if (!_sounds.TryGetValue(name, out var sound))
        {
            _sounds[name] = sound = Task.Run(() => Load(name));
            sound.Forget();
        }
        if (!sound.IsCompletedSuccessfully) return null;
        var instance = sound.Result.CreateInstance();
        (instance.Volume, instance.IsLooped) = (volume, loops);
        try
        {
            instance.Play();
        }
        catch (InstancePlayLimitException)
        {
            return null; // so much is to be heard already that nobody misses it
        }
        _playing.Add(new(instance));
        return _playing[^1];
    }

    public void Pause()
    {
        foreach (var sound in _playing) sound.Pause();
    }

    public void Resume()
    {
        foreach (var sound in _playing) sound.Resume();
    }

    private static bool HasLinuxSound()
    {
        var session = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run/user/0";
        return Directory.Exists("/dev/snd") || Path.Exists(Path.Combine(session, "pulse")) || Path.Exists(Path.Combine(session, "pipewire-0"))
            || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null || Environment.GetEnvironmentVariable("ALSOFT_DRIVERS") is not null;
    }

    private SoundEffect Load(string name) => SoundEffect.FromFile(Path.Combine(_folder, name + ".wav"));

    private sealed class Playing(SoundEffectInstance instance) : IPlayingSound
    {
        public bool IsPlaying => instance.State != SoundState.Stopped;

        public float Volume
        {
            set => instance.Volume = value;
        }

        public void Pause()
        {
            if (IsPlaying) instance.Pause();
        }

        public void Resume()
        {
            if (IsPlaying) instance.Resume();
        }

        public void Stop() => instance.Stop();
    }
}
