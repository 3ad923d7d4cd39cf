using NVorbis;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// A piece of music that is read from the disk bit by bit. Its file begins a moment before the loop and ends a moment behind it.
/// It is only ever read on, and opened anew at its end: sent to some places, the decoder never comes back.
/// </summary>
internal sealed class MusicReader : IDisposable
{
    private const int Lead = 4096; // samples at either end that are not to be heard, as the sound builder writes them

    private readonly FileStream _file;
    private VorbisReader _reader;
    private long _left; // until the loop ends; counts each channel
    private bool _isAtStart;

    /// <param name="file">Its name.</param>
    public MusicReader(string file)
    {
        _file = File.OpenRead(file);
        _reader = Begin();
    }

    public int Rate => _reader.SampleRate;

    public int Channels => _reader.Channels;

    /// <summary>Goes on where the last reading ended, without a gap from the end to the beginning.</summary>
    /// <returns>How many samples there were: fewer than asked for at the end of what doesn't loop.</returns>
    public int Read(Span<float> samples, bool loops)
    {
        var read = 0;
        while (read < samples.Length)
        {
            var count = _reader.ReadSamples(samples[read..(int)Math.Min(samples.Length, read + _left)]);
            (read, _left) = (read + count, _left - count);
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

        (_left, _isAtStart) = (Math.Max(0, (reader.TotalSamples - 2 * Lead) * reader.Channels), true);
        return reader;
    }
}
