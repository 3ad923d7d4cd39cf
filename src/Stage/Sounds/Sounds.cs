namespace Coppermere.Stage;

/// <summary>Effects and music by name. Without a device it is silent and doesn't mind.</summary>
public sealed class Sounds(Clock clock)
{
    private readonly Dictionary<string, double> _lastPlayed = [];
    private readonly List<Fading> _fading = [];
    private Fading? _music;
    private float _musicVolume = 1;

    public ISoundDevice? Device { get; set; }

    /// <summary>Of effects that start from now on; 0 to 1.</summary>
    public float EffectVolume { get; set; } = 1;

    public float MusicVolume
    {
        get => _musicVolume;
        set
        {
            _musicVolume = value;
            foreach (var music in _fading) music.Sound.Volume = music.Level * value;
        }
    }

    /// <summary>The name of the music that plays.</summary>
    public string? Music => _music?.Name;

    /// <param name="name">Of the sound.</param>
    /// <param name="loops">It goes on until it is stopped.</param>
    /// <param name="leastInterval">Nothing happens within so many seconds of game time after the same sound.</param>
    /// <param name="volume">From 0 to 1.</param>
    public IPlayingSound? Play(string name, bool loops = false, float leastInterval = 0.02f, float volume = 1)
    {
        if (_lastPlayed.TryGetValue(name, out var last) && clock.Now - last < leastInterval) return null;
        _lastPlayed[name] = clock.Now;
        return EffectVolume > 0 ? Device?.Play(name, volume * EffectVolume, loops) : null;
    }

    /// <summary>Fades over from the music that plays to another. The same name again changes nothing.</summary>
    public void PlayMusic(string name, float fadeSeconds = 0.5f)
    {
        if (_music?.Name == name) return;
        StopMusic(fadeSeconds);
        if (Device?.Play(name, fadeSeconds > 0 ? 0 : _musicVolume, loops: true) is not { } sound) return;
        _music = new(name, sound) { Level = fadeSeconds > 0 ? 0 : 1, Change = fadeSeconds > 0 ? 1 / fadeSeconds : 0 };
        _fading.Add(_music);
    }

    public void StopMusic(float fadeSeconds = 0.5f)
    {
        if (_music is not { } music) return;
        _music = null;
        music.Change = fadeSeconds > 0 ? -1 / fadeSeconds : float.NegativeInfinity;
    }

    internal void Step()
    {
        for (var i = _fading.Count - 1; i >= 0; i--)
        {
            var music = _fading[i];
            if (music.Change == 0) continue;
            music.Level = Math.Clamp(music.Level + music.Change * clock.RealDelta, 0, 1);
            music.Sound.Volume = music.Level * _musicVolume;
            if (music.Level >= 1) music.Change = 0;
            if (music.Level > 0) continue;
            music.Sound.Stop();
            _fading.RemoveAt(i);
        }
    }

    private sealed class Fading(string name, IPlayingSound sound)
    {
        public string Name => name;
        public IPlayingSound Sound => sound;
        public float Level { get; set; }
        public float Change { get; set; } // a second
    }
}
