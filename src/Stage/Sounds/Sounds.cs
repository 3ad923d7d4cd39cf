using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>Effects and music by name. Without a device it is silent and doesn't mind.</summary>
public sealed class Sounds(Clock clock)
{
    private readonly HashSet<string> _names = [];
    private readonly HashSet<string> _missing = [];
    private readonly Dictionary<string, double> _lastPlayed = [];
    private readonly List<Music> _heard = []; // the present music, and what fades away
    private Music? _music;
    private float _musicVolume = 1;

    /// <summary>May come late: the music that should play by then begins.</summary>
    public ISoundDevice? Device { get; set; }

    /// <summary>Of effects that start from now on; 0 to 1.</summary>
    public float EffectVolume { get; set; } = 1;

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
    public IPlayingSound? Play(string name, bool loops = false, float leastInterval = 0.02f, float volume = 1)
    {
        if (!IsThere(name) || EffectVolume <= 0) return null;
        if (_lastPlayed.TryGetValue(name, out var last) && clock.Now - last < leastInterval) return null;
        _lastPlayed[name] = clock.Now;
        return Device?.Play(name, volume * EffectVolume, loops);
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

    private bool IsThere(string name)
    {
        if (_names.Count == 0 || _names.Contains(name)) return true;
        if (_missing.Add(name)) Debugger.Error($"There is no sound \"{name}\".");
        return false;
    }
}
