using System.Runtime.InteropServices;
using System.Threading.Channels;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Reads a piece of music ahead on a thread of its own. If the file is damaged or the decoder hangs, only this music is lost.
/// While no blocks are taken, the thread waits, so the music can continue from that point later.
/// </summary>
internal sealed class MusicFeed : IDisposable
{
    private const int Ahead = 4; // number of blocks that are read ahead
    private const float BlockSeconds = 0.25f;

    private readonly Channel<byte[]> _blocks = Channel.CreateBounded<byte[]>(Ahead);
    private readonly Queue<byte[]> _returned = [];
    private volatile bool _hasFailed;

    public MusicFeed(string file, bool loops)
    {
        new Thread(() => Read(file, loops)) { IsBackground = true, Name = Path.GetFileName(file) }.Start();
    }

    /// <summary>Samples per second. Like <see cref="Channels"/>, it is known once the first block is ready.</summary>
    public int Rate { get; private set; }

    public int Channels { get; private set; }

    /// <summary>All blocks have been taken, and no more will come: the music is over, or its file is damaged.</summary>
    public bool HasEnded => _returned.Count == 0 && _blocks.Reader.Completion.IsCompleted;

    /// <summary>The music has ended without an error, so the file can be read again.</summary>
    public bool CanStartAgain => HasEnded && !_hasFailed;

    /// <returns>16-bit samples; null if none are ready yet.</returns>
    public byte[]? Take() => _returned.TryDequeue(out var block) || _blocks.Reader.TryRead(out block) ? block : null;

    /// <summary>Returns blocks that were taken but not played. The music continues with them.</summary>
    public void PutBack(IEnumerable<byte[]> blocks)
    {
        byte[][] later = [.. _returned];
        _returned.Clear();
        foreach (var block in blocks.Concat(later)) _returned.Enqueue(block);
    }

    public void Dispose() => _blocks.Writer.TryComplete();

    private void Read(string file, bool loops)
    {
        try
        {
            using var reader = new MusicReader(file);
            (Rate, Channels) = (reader.Rate, reader.Channels);
            var samples = new float[(int)(Rate * BlockSeconds) * Channels];
            while (reader.Read(samples, loops) is > 0 and var count)
                if (!Offer(ToBlock(samples.AsSpan(0, count)))) return;
        }
        catch (Exception error) // damaged files cause many kinds of exceptions
        {
            _hasFailed = true;
            Debugger.Error($"Cannot play {file}: {error.Message}");
        }
        finally
        {
            _blocks.Writer.TryComplete();
        }
    }

    /// <summary>Waits until there is room for the block.</summary>
    /// <returns>False if the feed has been disposed.</returns>
    private bool Offer(byte[] block)
    {
        while (!_blocks.Writer.TryWrite(block))
            if (!_blocks.Writer.WaitToWriteAsync().AsTask().GetAwaiter().GetResult()) return false;
        return true;
    }

    private static byte[] ToBlock(ReadOnlySpan<float> samples)
    {
        var block = new byte[samples.Length * sizeof(short)];
        var numbers = MemoryMarshal.Cast<byte, short>(block.AsSpan());
        for (var i = 0; i < numbers.Length; i++) numbers[i] = (short)(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        return block;
    }
}
