using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>Effects and music by name. Without a device it is silent and doesn't mind.</summary>
public sealed class Sounds(Clock clock)
{
    private readonly HashSet<string> _names = [];
    private readonly HashSet<string> _missing = [];
    private readonly Dictionary<string, ClipInfo> _clips = []; // effects that were played
    private readonly List<Music> _heard = []; // the present music, and what fades away
    private Music? _music;
    private float _musicVolume = 1;
    private float _effectVolume = 1;

    /// <summary>May come late: the music that should play by then begins.</summary>
    public ISoundDevice? Device { get; set; }

    /// <summary>Of all effects, also of those that play already; 0 to 1.</summary>
    public float EffectVolume
    {
        get => _effectVolume;
        set
        {
            _effectVolume = value;
            foreach (var clip in _clips.Values) clip.SetVolume(value);
        }
    }

    public float MusicVolume
    {
        get => _musicVolume;
        set
        {
            _musicVolume = value;
            foreach (var music in _heard) music.Follow(value);
        }
    }

    /// <summary>The name of the music that plays.</summary>
    public string? MusicName => _music?.Name;

    /// <summary>Tells which sounds there are: from then on, others are logged as missing.</summary>
    public void AddNames(IEnumerable<string> names) => _names.UnionWith(names);

    /// <param name="name">Of the sound.</param>
    /// <param name="loops">It goes on until it is stopped.</param>
    /// <param name="leastInterval">Nothing happens within so many seconds of game time after the same sound.</param>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="pitch">See <see cref="IPlayingSound.Pitch"/>.</param>
    public IPlayingSound? Play(string name, bool loops = false, float leastInterval = 0.02f, float volume = 1, float pitch = 1) =>
        !IsThere(name) || EffectVolume <= 0 ? null : Clip(name).Play(Device, volume, EffectVolume, loops, pitch, clock.Now, leastInterval);

    /// <summary>Nothing happens while the same sound is still to be heard.</summary>
    public IPlayingSound? PlayOnce(string name, float volume = 1, bool loops = false, float pitch = 1) =>
        IsPlaying(name) ? null : Play(name, loops, leastInterval: 0, volume, pitch);

    public bool IsPlaying(string name) => _clips.TryGetValue(name, out var clip) && clip.IsPlaying;

    /// <summary>Of an effect that plays. The next time it is as it was.</summary>
    public void SetPitch(string name, float amount) => Clip(name).SetPitch(amount);

    /// <summary>How often an effect may be heard at once; 0 for no limit.</summary>
    public void SetMaxChannelForClip(string name, int max) => Clip(name).SetMaxChannel(max);

    public void Stop(string name) => Clip(name).Stop();

    /// <summary>Music too.</summary>
    public void StopAll()
    {
        foreach (var clip in _clips.Values) clip.Stop();
        StopMusic(0);
    }

    /// <summary>Fades over from the music that plays to another. The same name again changes nothing.</summary>
    public void PlayMusic(string name, float fadeSeconds = 0.5f)
    {
        if (_music?.Name == name || !IsThere(name)) return;
        StopMusic(fadeSeconds);
        _music = new(name, fadeSeconds);
        _heard.Add(_music);
    }

    public void StopMusic(float fadeSeconds = 0.5f)
    {
        _music?.FadeOut(fadeSeconds);
        _music = null;
    }

    internal void Step()
    {
        for (var i = _heard.Count - 1; i >= 0; i--)
            if (!_heard[i].Step(clock.RealDelta, Device, _musicVolume)) _heard.RemoveAt(i);
    }

    private ClipInfo Clip(string name) => _clips.TryGetValue(name, out var clip) ? clip : _clips[name] = new(name);

    private bool IsThere(string name)
    {
        if (_names.Count == 0 || _names.Contains(name)) return true;
        if (_missing.Add(name)) Debugger.Error($"There is no sound \"{name}\".");
        return false;
    }
}
