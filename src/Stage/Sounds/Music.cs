namespace Coppermere.Stage;

/// <summary>A piece of music that comes, stays and goes.</summary>
internal sealed class Music(string name, float ownVolume, bool loops, float fadeSeconds)
{
    private IPlayingSound? _sound;
    private float _level = fadeSeconds > 0 ? 0 : 1;
    private float _change = fadeSeconds > 0 ? 1 / fadeSeconds : 0; // a second

    public string Name => name;

    public void FadeOut(float seconds) => _change = seconds > 0 ? -1 / seconds : float.NegativeInfinity;

    public void Follow(float volume)
    {
        if (_sound is not null) _sound.Volume = _level * ownVolume * volume;
    }

    /// <summary>Tells whether it is still to be heard.</summary>
    public bool Step(float seconds, ISoundDevice? device, float volume)
    {
        if (_change >= 0) _sound ??= device?.Play(name, _level * ownVolume * volume, loops); // it may still be on its way from the disk
        if (_sound is { IsPlaying: false } && !loops) return false;
        if (_change == 0 || (_sound is null && _change > 0)) return true;
        _level = Math.Clamp(_level + _change * seconds, 0, 1);
        Follow(volume);
        if (_level >= 1) _change = 0;
        if (_level > 0) return true;
        _sound?.Stop();
        return false;
    }
}
