namespace Coppermere.Stage;

/// <summary>A piece of music that fades in, plays and fades out.</summary>
internal sealed class Music(string name, float ownVolume, bool loops, float fadeSeconds)
{
    private IPlayingSound? _sound;
    private float _level = fadeSeconds > 0 ? 0 : 1;
    private float _change = fadeSeconds > 0 ? 1 / fadeSeconds : 0; // change of the volume per second; negative while fading out

    public string Name => name;

    public void FadeOut(float seconds) => _change = seconds > 0 ? -1 / seconds : float.NegativeInfinity;

    public void SetVolume(float volume)
    {
        if (_sound is not null) _sound.Volume = _level * ownVolume * volume;
    }

    /// <summary>Returns false when the music has ended.</summary>
    public bool Step(float seconds, ISoundDevice? device, float volume)
    {
        if (_change >= 0) _sound ??= device?.Play(name, _level * ownVolume * volume, loops); // null if the music can't start yet; tried again in the next frame
        if (_sound is { IsPlaying: false } && !loops) return false;
        if (_change == 0 || (_sound is null && _change > 0)) return true;
        _level = Math.Clamp(_level + _change * seconds, 0, 1);
        SetVolume(volume);
        if (_level >= 1) _change = 0;
        if (_level > 0) return true;
        _sound?.Stop();
        return false;
    }
}
