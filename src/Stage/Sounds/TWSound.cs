using Coppermere.Stage;
using VovUzorudid.Diagnostics;

namespace VelModule.TWSound;

/// <summary>Plays sound effects and music by name. Silent without a device.</summary>
public sealed class TWSound(Clock clock)
{
    private const float Fade = 0.5f; // seconds in which music fades in or out

    private readonly HashSet<string> _names = [];
    private readonly HashSet<string> _missing = [];
    private readonly Dictionary<string, ClipInfo> _clips = []; // all sound effects played so far, by name
    private readonly Dictionary<int, Music> _channels = []; // current music of each channel
    private readonly List<Music> _music = []; // current music, and music that is fading out
    private float _musicVolume = 1; // approaches VolumeOfBGM gradually

    /// <summary>Audio output; null for silence. It may be set late: music that should already be playing starts then.</summary>
    public ISoundDevice? Device { get; set; }

    /// <summary>Null on devices that can't vibrate.</summary>
    public Vibration? Vibration { get; set; }

    /// <summary>Volume of all effects, from 0 to 1.</summary>
    public float VolumeOfSFX { get; private set; } = 1;

    /// <summary>Volume of all music, from 0 to 1. Running music changes to it gradually.</summary>
    public float VolumeOfBGM { get; set; } = 1;

    /// <summary>Music of the first channel; null for silence.</summary>
    public string? MusicName => _channels.GetValueOrDefault(0)?.Name;

    /// <summary>Registers the names of existing sounds. From then on, other names are logged as missing.</summary>
    public void AddNames(IEnumerable<string> names) => _names.UnionWith(names);

    /// <param name="loops">Whether to repeat the sound until it is stopped.</param>
    /// <param name="minInterval">Game seconds that must have passed since the last playback of the same sound. Otherwise nothing happens.</param>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="pitch">See <see cref="IPlayingSound.Pitch"/>.</param>
    public IPlayingSound? Play(string name, bool loops = false, float minInterval = 0.02f, float volume = 1, float pitch = 1) =>
        !Exists(name) || VolumeOfSFX <= 0 ? null : Clip(name).Play(Device, volume, VolumeOfSFX, loops, pitch, clock.Now, minInterval);

    /// <summary>Plays a sound effect, unless the same one is still playing.</summary>
    public IPlayingSound? PlayOnce(string name, float volume = 1, bool loops = false, float pitch = 1) =>
        IsPlaying(name) ? null : Play(name, loops, minInterval: 0, volume, pitch);

    public bool IsPlaying(string name) => _clips.TryGetValue(name, out var clip) && clip.IsPlaying;

    /// <summary>Sets the volume of all effects, including those that are already playing.</summary>
    public void SetVolumeSFX(float volumeSFX)
    {
        VolumeOfSFX = volumeSFX;
        foreach (var clip in _clips.Values) clip.SetVolume(volumeSFX);
    }

    /// <summary>Changes the pitch of an effect while it is playing. Later playbacks aren't affected.</summary>
    public void SetPitch(string name, float amount, bool useFade = true) => Clip(name).SetPitch(amount, useFade ? Fade : 0);

    /// <summary>Limits how often an effect can play at the same time; 0 for no limit.</summary>
    public void SetMaxChannelForClip(string name, int max) => Clip(name).SetMaxChannel(max);

    public void Stop(string name) => Clip(name).Stop();

    public void StopAll()
    {
        foreach (var clip in _clips.Values) clip.Stop();
        StopBGMAll(useFade: false);
    }

    /// <summary>Fades from the channel's current music to another. Does nothing if that music is already playing.</summary>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="channel">Music on other channels continues.</param>
    /// <param name="useFade">Whether to fade instead of switching at once.</param>
    public void PlayBGM(string name, float volume = 1, int channel = 0, bool loop = true, bool useFade = true)
    {
        if (_channels.GetValueOrDefault(channel)?.Name == name || !Exists(name)) return;
        StopBGM(channel, useFade);
        if (_music.Count == 0) _musicVolume = VolumeOfBGM;
        var music = _channels[channel] = new(name, volume, loop, useFade ? Fade : 0);
        _music.Add(music);
    }

    public void StopBGM(int channel = 0, bool useFade = true, float fadeTime = Fade)
    {
        if (_channels.Remove(channel, out var music)) music.FadeOut(useFade ? fadeTime : 0);
    }

    public void StopBGMAll(bool useFade = true)
    {
        foreach (var channel in _channels.Keys.ToArray()) StopBGM(channel, useFade);
    }

    /// <summary>Whether the channel has music, even if it can't start yet because there is no sound device.</summary>
    public bool IsPlayingBGM(int channel = 0) => _channels.ContainsKey(channel);

    internal void Step()
    {
        foreach (var clip in _clips.Values) clip.Step(clock.RealDelta);
        if (_musicVolume != VolumeOfBGM)
        {
            var maxStep = clock.RealDelta / Fade;
            _musicVolume = Math.Clamp(VolumeOfBGM, _musicVolume - maxStep, _musicVolume + maxStep);
            foreach (var music in _music) music.SetVolume(_musicVolume);
        }
        for (var i = _music.Count - 1; i >= 0; i--)
        {
            if (_music[i].Step(clock.RealDelta, Device, _musicVolume)) continue;
            foreach (var (channel, music) in _channels)
                if (music == _music[i]) _channels.Remove(channel); // the music has ended
            _music.RemoveAt(i);
        }

        Device?.Step();
    }

    private ClipInfo Clip(string name) => _clips.TryGetValue(name, out var clip) ? clip : _clips[name] = new(name);

    private bool Exists(string name)
    {
        if (_names.Count == 0 || _names.Contains(name)) return true;
        if (_missing.Add(name)) Debugger.Error($"There is no sound \"{name}\".");
        return false;
    }
}
