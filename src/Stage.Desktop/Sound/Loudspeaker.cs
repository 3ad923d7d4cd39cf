using Microsoft.Xna.Framework.Audio;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage.Desktop;

/// <summary>Plays the sounds of a folder. Effects are loaded at the start, music is read while it plays.</summary>
public sealed class Loudspeaker : ISoundDevice
{
    private const string Effect = ".wav";
    private const string Music = ".ogg";

    private readonly Dictionary<string, SoundEffect> _effects = [];
    private readonly string _folder;
    private readonly List<Playing> _playing = [];
    private readonly List<StreamedSound> _music = [];
    private readonly Dictionary<(string Name, bool Loops), MusicFeed> _feeds = []; // kept for stopped music, to continue it later
    private readonly SoundOutput _output = new();

    private Loudspeaker(string folder)
    {
        _folder = folder;
        foreach (var name in NamesIn(folder))
            if (Load(Path.Combine(folder, name + Effect)) is { } effect) _effects.Add(name, effect);
    }

    /// <summary>Returns the names of all sounds in a folder. If the folder is missing, there are none, and the game is silent.</summary>
    public static IEnumerable<string> NamesIn(string folder) => !Directory.Exists(folder) ? []
        : Directory.EnumerateFiles(folder).Where(file => Path.GetExtension(file) is Effect or Music).Select(file => Path.GetFileNameWithoutExtension(file));

    /// <summary>Returns null if the computer has no sound. Takes a while, so call it in the background.</summary>
    public static Loudspeaker? TryOpen(string folder)
    {
        if (OperatingSystem.IsLinux() && !HasLinuxSound()) return null; // otherwise the sound library fills the console with errors
        try
        {
            SoundEffect.MasterVolume = 1; // throws an exception if there is no sound hardware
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
        _music.RemoveAll(sound => !sound.IsPlaying);
        return _effects.TryGetValue(name, out var effect) ? Play(effect, volume, loops) : PlayMusic(name, volume, loops);
    }

    public void Step()
    {
        if (!_output.IsAvailable()) return; // without an output, the music waits and continues later
        foreach (var sound in _music) sound.Step();
    }

    public void Pause()
    {
        foreach (var sound in _playing) sound.Pause();
        foreach (var sound in _music) sound.Pause();
    }

    public void Resume()
    {
        foreach (var sound in _playing) sound.Resume();
        foreach (var sound in _music) sound.Resume();
    }

    /// <summary>Stops all sounds and the threads that read music. Must be called before the game ends.</summary>
    public void Finish()
    {
        _output.Finish();
        foreach (var sound in _music) sound.Stop();
        foreach (var feed in _feeds.Values) feed.Dispose();
    }

    internal static float ToOctaves(float pitch) => MathF.Log2(Math.Clamp(pitch, 0.5f, 2));

    private Playing? Play(SoundEffect effect, float volume, bool loops)
    {
        var instance = effect.CreateInstance();
        (instance.Volume, instance.IsLooped) = (volume, loops);
        try
        {
            instance.Play();
        }
        catch (InstancePlayLimitException)
        {
            return null; // so many sounds are playing that nobody misses this one
        }

        _playing.Add(new(instance));
        return _playing[^1];
    }

    private StreamedSound? PlayMusic(string name, float volume, bool loops)
    {
        var file = Path.Combine(_folder, name + Music);
        if (!File.Exists(file)) return null;
        if (!_feeds.TryGetValue((name, loops), out var feed) || feed.CanStartAgain) _feeds[(name, loops)] = feed = new(file, loops);
        _music.Find(sound => sound.Feed == feed)?.Stop(); // if the same music is still fading out, the new sound continues from there
        _music.Add(new(feed, volume));
        return _music[^1];
    }

    private static bool HasLinuxSound()
    {
        var runtimeFolder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run/user/0";
        return Directory.Exists("/dev/snd") || Path.Exists(Path.Combine(runtimeFolder, "pulse")) || Path.Exists(Path.Combine(runtimeFolder, "pipewire-0"))
            || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null || Environment.GetEnvironmentVariable("ALSOFT_DRIVERS") is not null;
    }

    private static SoundEffect? Load(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            return EffectFile.Read(file);
        }
        catch (Exception error) when (error is not NoAudioHardwareException)
        {
            Debugger.Error($"Cannot play {file}: {error.Message}"); // the other sounds still work
            return null;
        }
    }

    private sealed class Playing(SoundEffectInstance instance) : IPlayingSound
    {
        public bool IsPlaying => instance.State != SoundState.Stopped;

        public float Volume
        {
            set => instance.Volume = value;
        }

        public float Pitch
        {
            set => instance.Pitch = ToOctaves(value);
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
