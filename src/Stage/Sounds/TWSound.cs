using Coppermere.Stage;
using VovUzorudid.Diagnostics;

namespace VelModule.TWSound;

/// <summary>Effects and music by name. Without a device it is silent and doesn't mind.</summary>
public sealed class TWSound(Clock clock)
{
    private const float Fade = 0.5f; // seconds

    private readonly HashSet<string> _names = [];
    private readonly HashSet<string> _missing = [];
    private readonly Dictionary<string, ClipInfo> _clips = []; // effects that were played
    private readonly Dictionary<int, Music> _channels = []; // the present music of each
    private readonly List<Music> _heard = []; // that and what fades away
    private float _heardVolume = 1; // of the music: on its way to the one that is wished

    /// <summary>May come late: the music that should play by then begins.</summary>
    public ISoundDevice? Device { get; set; }

    /// <summary>Shakes what the player holds in his hand; null where he holds nothing.</summary>
    public Vibration? Vibration { get; set; }

    /// <summary>How loud all effects are, from 0 to 1.</summary>
    public float VolumeOfSFX { get; private set; } = 1;

    /// <summary>How loud all music is. What plays already follows softly.</summary>
    public float VolumeOfBGM { get; set; } = 1;

    /// <summary>The music of the first channel; null in silence.</summary>
    public string? MusicName => _channels.GetValueOrDefault(0)?.Name;

    /// <summary>Tells which sounds there are: from then on, others are logged as missing.</summary>
    public void AddNames(IEnumerable<string> names) => _names.UnionWith(names);

    /// <param name="loops">It goes on until it is stopped.</param>
    /// <param name="leastInterval">Nothing happens within so many seconds of game time after the same sound.</param>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="pitch">See <see cref="IPlayingSound.Pitch"/>.</param>
    public IPlayingSound? Play(string name, bool loops = false, float leastInterval = 0.02f, float volume = 1, float pitch = 1) =>
        !IsThere(name) || VolumeOfSFX <= 0 ? null : Clip(name).Play(Device, volume, VolumeOfSFX, loops, pitch, clock.Now, leastInterval);

    /// <summary>Nothing happens while the same sound is still to be heard.</summary>
    public IPlayingSound? PlayOnce(string name, float volume = 1, bool loops = false, float pitch = 1) =>
        IsPlaying(name) ? null : Play(name, loops, leastInterval: 0, volume, pitch);

    public bool IsPlaying(string name) => _clips.TryGetValue(name, out var clip) && clip.IsPlaying;

    /// <summary>Also of those that play already.</summary>
    public void SetVolumeSFX(float volumeSFX)
    {
        VolumeOfSFX = volumeSFX;
        foreach (var clip in _clips.Values) clip.SetVolume(volumeSFX);
    }

    /// <summary>Sets the pitch of an effect that plays. The next time it is as it was.</summary>
    public void SetPitch(string name, float amount, bool useFade = true) => Clip(name).SetPitch(amount, useFade ? Fade : 0);

    /// <summary>How often an effect may be heard at once; 0 for no limit.</summary>
    public void SetMaxChannelForClip(string name, int max) => Clip(name).SetMaxChannel(max);

    public void Stop(string name) => Clip(name).Stop();

    /// <summary>Music too.</summary>
    public void StopAll()
    {
        foreach (var clip in _clips.Values) clip.Stop();
        StopBGMAll(useFade: false);
    }

    /// <summary>Fades over from the music that plays to another. The same name again changes nothing.</summary>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="channel">Music of other channels plays on.</param>
    /// <param name="loop">It begins again at its end.</param>
    /// <param name="useFade">Otherwise one ends and the other begins at once.</param>
    public void PlayBGM(string name, float volume = 1, int channel = 0, bool loop = true, bool useFade = true)
    {
        if (_channels.GetValueOrDefault(channel)?.Name == name || !IsThere(name)) return;
        StopBGM(channel, useFade);
        if (_heard.Count == 0) _heardVolume = VolumeOfBGM;
        var music = _channels[channel] = new(name, volume, loop, useFade ? Fade : 0);
        _heard.Add(music);
    }

    public void StopBGM(int channel = 0, bool useFade = true, float fadeTime = Fade)
    {
        if (_channels.Remove(channel, out var music)) music.FadeOut(useFade ? fadeTime : 0);
    }

    public void StopBGMAll(bool useFade = true)
    {
        foreach (var channel in _channels.Keys.ToArray()) StopBGM(channel, useFade);
    }

    /// <summary>Or will as soon as there is a device.</summary>
    public bool IsPlayingBGM(int channel = 0) => _channels.ContainsKey(channel);

    internal void Step()
    {
        foreach (var clip in _clips.Values) clip.Step(clock.RealDelta);
        if (_heardVolume != VolumeOfBGM)
        {
            var most = clock.RealDelta / Fade;
            _heardVolume = Math.Clamp(VolumeOfBGM, _heardVolume - most, _heardVolume + most);
            foreach (var music in _heard) music.Follow(_heardVolume);
        }
        for (var i = _heard.Count - 1; i >= 0; i--)
        {
            if (_heard[i].Step(clock.RealDelta, Device, _heardVolume)) continue;
            foreach (var (channel, music) in _channels)
                if (music == _heard[i]) _channels.Remove(channel); // it has come to its end
            _heard.RemoveAt(i);
        }

        Device?.Step();
    }

    private ClipInfo Clip(string name) => _clips.TryGetValue(name, out var clip) ? clip : _clips[name] = new(name);

    private bool IsThere(string name)
    {
        if (_names.Count == 0 || _names.Contains(name)) return true;
        if (_missing.Add(name)) Debugger.Error($"There is no sound \"{name}\".");
        return false;
    }
}
