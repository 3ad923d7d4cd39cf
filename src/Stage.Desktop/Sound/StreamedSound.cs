using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;
using NVorbis;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Music that is read from the disk while it plays, and goes on where it was left. Its files begin a moment before the loop
/// and end a moment behind it.
/// </summary>
internal sealed class StreamedSound : IPlayingSound, IDisposable
{
    private const int Lead = 4096; // samples at either end that are not to be heard, as the sound builder writes them
    private const int Ahead = 3; // buffers
    private const float BufferSeconds = 0.25f;

    private readonly VorbisReader _reader;
    private readonly DynamicSoundEffectInstance _output;
    private readonly float[] _samples;
    private readonly short[] _buffer;
    private readonly bool _loops;
    private readonly Action<long> _leave;

    /// <param name="file">Its name.</param>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="loops">It starts again at its end.</param>
    /// <param name="place">What it handed over when it was left the last time, or 0.</param>
    /// <param name="leave">Gets its place when it is left.</param>
    public StreamedSound(string file, float volume, bool loops, long place, Action<long> leave)
    {
        (_loops, _leave) = (loops, leave);
        _reader = new(file) { SamplePosition = Math.Max(Lead, place) };
        _output = new(_reader.SampleRate, _reader.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo) { Volume = volume };
        _samples = new float[(int)(_reader.SampleRate * BufferSeconds) * _reader.Channels];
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
        _leave(_reader.SamplePosition - Ahead * _samples.Length / _reader.Channels); // what was read ahead has not been heard
        _reader.Dispose();
    }

    private void Fill()
    {
        while (!_output.IsDisposed && _output.PendingBufferCount < Ahead)
        {
            var count = Read();
            if (count == 0) return;
            for (var i = 0; i < count; i++) _buffer[i] = (short)(Math.Clamp(_samples[i], -1, 1) * short.MaxValue);
            _output.SubmitBuffer(MemoryMarshal.AsBytes(_buffer.AsSpan(0, count)).ToArray());
        }
    }

    // Without a gap from the end to the beginning.
    private int Read()
    {
        var read = 0;
        while (read < _samples.Length)
        {
            var left = (int)Math.Min(_samples.Length - read, (_reader.TotalSamples - Lead - _reader.SamplePosition) * _reader.Channels);
            var count = left > 0 ? _reader.ReadSamples(_samples, read, left) : 0;
            read += count;
            if (count > 0) continue;
            if (!_loops || _reader.TotalSamples <= 2 * Lead) break;
            _reader.SamplePosition = Lead;
        }

        return read;
    }
}
