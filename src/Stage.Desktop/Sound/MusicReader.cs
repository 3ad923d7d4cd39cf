using NVorbis;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Reads a piece of music from the disk while it plays. The file has a few extra samples before and after the loop. At the end,
/// the file is opened again, because the decoder hangs when it jumps to certain positions.
/// </summary>
internal sealed class MusicReader : IDisposable
{
    private const int Lead = 4096; // samples at each end that aren't played, as written by the sound builder

    private readonly FileStream _file;
    private VorbisReader _reader;
    private long _remaining; // samples until the end of the loop, of all channels together
    private bool _isAtStart;

    public MusicReader(string file)
    {
        _file = File.OpenRead(file);
        _reader = Begin();
    }

    public int Rate => _reader.SampleRate;

    public int Channels => _reader.Channels;

    /// <summary>Continues where the last call ended. Loops have no gap between the end and the start.</summary>
    /// <returns>Number of samples; fewer than requested at the end of music that doesn't loop.</returns>
    public int Read(Span<float> samples, bool loops)
    {
        var read = 0;
        while (read < samples.Length)
        {
            var count = _reader.ReadSamples(samples[read..(int)Math.Min(samples.Length, read + _remaining)]);
            (read, _remaining) = (read + count, _remaining - count);
            if (count == 0 && (!loops || _isAtStart)) break;
            _isAtStart = false;
            if (count > 0) continue;
            _reader.Dispose();
            _reader = Begin();
        }

        return read;
    }

    public void Dispose()
    {
        _reader.Dispose();
        _file.Dispose();
    }

    private VorbisReader Begin()
    {
        _file.Position = 0;
        var reader = new VorbisReader(_file, closeOnDispose: false);
        var lead = new float[Lead * reader.Channels];
        for (var read = 0; read < lead.Length;)
        {
            var count = reader.ReadSamples(lead, read, lead.Length - read);
            if (count == 0) break;
            read += count;
        }

        (_remaining, _isAtStart) = (Math.Max(0, (reader.TotalSamples - 2 * Lead) * reader.Channels), true);
        return reader;
    }
}
