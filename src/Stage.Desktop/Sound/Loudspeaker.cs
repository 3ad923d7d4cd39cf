using Microsoft.Xna.Framework.Audio;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage.Desktop;

/// <summary>Plays the WAV files of a folder.</summary>
public sealed class Loudspeaker : ISoundDevice, IDisposable
{
    private readonly string _folder;
    private readonly Dictionary<string, Task<SoundEffect?>> _sounds = [];
    private readonly List<Playing> _playing = [];

    private Loudspeaker(string folder) => _folder = folder;

    /// <summary>None where the machine has no sound.</summary>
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

    /// <summary>Reads all effects in the background, so that none comes late. Music is read when it is wanted.</summary>
    public void Preload()
    {
        foreach (var file in Directory.GetFiles(_folder, "*.wav"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (!name.StartsWith("bgm_", StringComparison.Ordinal)) _ = Find(name);
        }
    }

    public IPlayingSound? Play(string name, float volume, bool loops)
    {
        _playing.RemoveAll(sound => sound.HasEnded);
        var loading = Find(name);
        if (!loops && !loading.IsCompleted) return null; // better none than one that comes late
        var playing = new Playing(loading, volume, loops);
        _playing.Add(playing);
        return playing;
    }

    public void Dispose()
    {
        foreach (var sound in _playing) sound.Stop();
    }

    private static bool HasLinuxSound()
    {
        var session = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run/user/0";
        return Directory.Exists("/dev/snd") || Path.Exists(Path.Combine(session, "pulse")) || Path.Exists(Path.Combine(session, "pipewire-0"))
            || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null;
    }

    private Task<SoundEffect?> Find(string name)
    {
        if (_sounds.TryGetValue(name, out var sound)) return sound;
        return _sounds[name] = Task.Run(() => Load(name));
    }

    private SoundEffect? Load(string name)
    {
        var file = Path.Combine(_folder, name + ".wav");
        if (File.Exists(file)) return SoundEffect.FromFile(file);
        Debugger.Error($"There is no sound \"{name}\".");
        return null;
    }

    private sealed class Playing : IPlayingSound
    {
        private SoundEffectInstance? _instance;
        private float _volume;
        private bool _isStopped;

        public Playing(Task<SoundEffect?> sound, float volume, bool loops)
        {
            _volume = volume;
            if (sound.IsCompletedSuccessfully) Start(sound.Result, loops);
            else StartLater(sound, loops).Forget();
        }

        public bool IsPlaying => _instance is { State: SoundState.Playing };

        public bool HasEnded => _isStopped || _instance is { State: SoundState.Stopped };

        public float Volume
        {
            set
            {
                _volume = value;
                if (_instance is not null) _instance.Volume = value;
            }
        }

        public void Stop()
        {
            _isStopped = true;
            _instance?.Stop();
        }

        private async Task StartLater(Task<SoundEffect?> sound, bool loops) => Start(await sound, loops);

        private void Start(SoundEffect? sound, bool loops)
        {
            if (sound is null || _isStopped) return;
            _instance = sound.CreateInstance();
            _instance.Volume = _volume;
            _instance.IsLooped = loops;
            try
            {
                _instance.Play();
            }
            catch (InstancePlayLimitException)
            {
                _isStopped = true; // so much is to be heard already that nobody misses it
            }
        }
    }
}
