using Coppermere.Stage;
using VovUzorudid.Diagnostics;

namespace VelModule.TWSound;

/// <summary>One sound effect and its running playbacks.</summary>
internal sealed class ClipInfo(string name)
{
    private readonly List<(IPlayingSound Sound, float Volume)> _sources = [];
    private double _lastPlayTime = double.NegativeInfinity;
    private float _pitch = 1;
    private float _pitchGoal = 1;
    private float _pitchStep; // change of the pitch per second
    private int _maxPlaybacks; // how often the sound can play at the same time; 0 for no limit

    public bool IsPlaying => _sources.Exists(source => source.Sound.IsPlaying);

    public void SetMaxChannel(int max) => _maxPlaybacks = max;

    /// <summary>Returns null without a device, too soon after the last playback, or while too many are running.</summary>
    public IPlayingSound? Play(ISoundDevice? device, float volume, float effectVolume, bool loops, float pitch, double now, float minInterval)
    {
        if (now - _lastPlayTime < minInterval) return null;
        _sources.RemoveAll(source => !source.Sound.IsPlaying);
        if (_maxPlaybacks > 0 && _sources.Count >= _maxPlaybacks)
        {
            Debugger.Warning($"TWSoundHelper : ChannelCount({_maxPlaybacks}) for clip[{name}] exceeded. skipping..");
            return null;
        }

        _lastPlayTime = now;
        if (device?.Play(name, volume * effectVolume, loops) is not { } sound) return null;
        if (pitch != 1) sound.Pitch = pitch;
        _pitch = _pitchGoal = pitch;
        _sources.Add((sound, volume));
        return sound;
    }

    public void SetVolume(float effectVolume)
    {
        foreach (var (sound, volume) in _sources)
            if (sound.IsPlaying) sound.Volume = volume * effectVolume;
    }

    public void SetPitch(float amount, float fadeSeconds) =>
        (_pitchGoal, _pitchStep) = (amount, fadeSeconds > 0 ? Math.Abs(amount - _pitch) / fadeSeconds : float.PositiveInfinity);

    public void Step(float seconds)
    {
        if (_pitch == _pitchGoal) return;
        var step = _pitchStep * seconds;
        _pitch = Math.Abs(_pitchGoal - _pitch) <= step ? _pitchGoal : _pitch + Math.Sign(_pitchGoal - _pitch) * step;
        foreach (var (sound, _) in _sources)
            if (sound.IsPlaying) sound.Pitch = _pitch;
    }

    public void Stop()
    {
        foreach (var (sound, _) in _sources)
            if (sound.IsPlaying) sound.Stop();
        _sources.Clear();
    }
}
