using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;

namespace Coppermere.Stage.Desktop;

/// <summary>Music that is read while it plays.</summary>
internal sealed class StreamedSound : IPlayingSound, IDisposable
{
    private const int Ahead = 3; // buffers
    private const float BufferSeconds = 0.25f;

    private readonly MusicReader _reader;
    private readonly DynamicSoundEffectInstance _output;
    private readonly float[] _samples;
    private readonly short[] _buffer;
    private readonly bool _loops;
    private readonly Action _leave;

    /// <param name="reader">Stands where the music goes on.</param>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="loops">It starts again at its end.</param>
    /// <param name="leave">Called when nobody reads any more.</param>
    public StreamedSound(MusicReader reader, float volume, bool loops, Action leave)
    {
        (_reader, _loops, _leave) = (reader, loops, leave);
        _output = new(_reader.Rate, _reader.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo) { Volume = volume };
        _samples = new float[(int)(_reader.Rate * BufferSeconds) * _reader.Channels];
        _buffer = new short[_samples.Length];
        _output.BufferNeeded += (_, _) => Fill();
        Fill();
        _output.Play();
    }

    public bool IsPlaying => !_output.IsDisposed && _output.State != SoundState.Stopped;

    public float Volume
    {
        set => _output.Volume = value;
    }

    public float Pitch
    {
        set => _output.Pitch = Loudspeaker.ToOctaves(value);
    }

    public void Pause()
    {
        if (IsPlaying) _output.Pause();
    }

    public void Resume()
    {
        if (IsPlaying) _output.Resume();
    }

    public void Stop() => Dispose();

    public void Dispose()
    {
        if (_output.IsDisposed) return;
        _output.Stop();
        _output.Dispose();
        _leave();
    }

    private void Fill()
    {
        while (!_output.IsDisposed && _output.PendingBufferCount < Ahead)
        {
            var count = _reader.Read(_samples, _loops);
            if (count == 0) return;
            for (var i = 0; i < count; i++) _buffer[i] = (short)(Math.Clamp(_samples[i], -1, 1) * short.MaxValue);
            _output.SubmitBuffer(MemoryMarshal.AsBytes(_buffer.AsSpan(0, count)).ToArray());
        }
    }
}
