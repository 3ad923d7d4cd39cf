using Microsoft.Xna.Framework.Audio;

namespace Coppermere.Stage.Desktop;

/// <summary>Music that is read while it plays. It starts as soon as the first block is ready.</summary>
internal sealed class StreamedSound(MusicFeed feed, float volume) : IPlayingSound
{
    private const int Ahead = 8; // blocks queued on the device: two seconds, in case a frame takes a long time

    private readonly Queue<byte[]> _submitted = [];
    private DynamicSoundEffectInstance? _output;
    private float _volume = volume;
    private float _octaves;
    private bool _isPaused;

    public MusicFeed Feed => feed;

    public bool IsPlaying { get; private set; } = true;

    public float Volume
    {
        set
        {
            _volume = value;
            if (_output is not null) _output.Volume = value;
        }
    }

    public float Pitch
    {
        set
        {
            _octaves = Loudspeaker.ToOctaves(value);
            if (_output is not null) _output.Pitch = _octaves;
        }
    }

    /// <summary>Passes the blocks that were read since the last frame on to the sound device.</summary>
    public void Step()
    {
        if (!IsPlaying || _isPaused) return;
        RemovePlayed();
        while (_submitted.Count < Ahead && feed.Take() is { } block)
        {
            if (!TryOpen())
            {
                feed.PutBack([block]);
                return;
            }

            _output!.SubmitBuffer(block);
            _submitted.Enqueue(block);
        }

        if (_submitted.Count > 0 && _output!.State == SoundState.Stopped) _output.Play();
        if (_submitted.Count == 0 && feed.HasEnded) Stop();
    }

    public void Pause()
    {
        _isPaused = true;
        if (_output is { State: SoundState.Playing }) _output.Pause();
    }

    public void Resume()
    {
        _isPaused = false;
        if (_output is { State: SoundState.Paused }) _output.Resume();
    }

    public void Stop()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        if (_output is null) return;
        RemovePlayed();
        feed.PutBack(_submitted);
        _output.Stop();
        _output.Dispose();
        _output = null; // a disposed output can't be used again
    }

    private void RemovePlayed()
    {
        while (_output is not null && _submitted.Count > _output.PendingBufferCount) _submitted.Dequeue();
    }

    private bool TryOpen()
    {
        try
        {
            _output ??= new(feed.Rate, feed.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo) { Volume = _volume, Pitch = _octaves };
            return true;
        }
        catch (InstancePlayLimitException)
        {
            return false; // too many effects are playing; tried again in the next frame
        }
    }
}
