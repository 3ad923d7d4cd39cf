using System.Runtime.InteropServices;
using System.Threading.Channels;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// A piece of music that a thread of its own reads ahead: a file that is damaged, or from which the decoder never comes back,
/// costs its music and nothing else. While nobody takes any, the thread rests, and the music goes on there later.
/// </summary>
internal sealed class MusicFeed : IDisposable
{
    private const int Ahead = 4; // blocks
    private const float BlockSeconds = 0.25f;

    private readonly Channel<byte[]> _blocks = Channel.CreateBounded<byte[]>(Ahead);
    private readonly Queue<byte[]> _returned = [];
    private volatile bool _hasFailed;

    /// <param name="file">Its name.</param>
    /// <param name="loops">It starts again at its end.</param>
    public MusicFeed(string file, bool loops)
    {
        new Thread(() => Read(file, loops)) { IsBackground = true, Name = Path.GetFileName(file) }.Start();
    }

    /// <summary>In a second. Known, as the channels are, once there is a block.</summary>
    public int Rate { get; private set; }

    public int Channels { get; private set; }

    /// <summary>Nothing more will come.</summary>
    public bool HasEnded => _returned.Count == 0 && _blocks.Reader.Completion.IsCompleted;

    /// <summary>Whether to read it anew would bring more. What is damaged stays so.</summary>
    public bool CanStartAgain => HasEnded && !_hasFailed;

    /// <returns>Samples of 16 bits; null if none are there yet.</returns>
    public byte[]? Take() => _returned.TryDequeue(out var block) || _blocks.Reader.TryRead(out block) ? block : null;

    /// <summary>Blocks that were taken last and not heard: the music goes on with them.</summary>
    public void TakeBack(IEnumerable<byte[]> blocks)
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
        catch (Exception error) // whatever the decoder makes of a damaged file
        {
            _hasFailed = true;
            Debugger.Error($"{file} can't be played: {error.Message}");
        }
        finally
        {
            _blocks.Writer.TryComplete();
        }
    }

    /// <summary>Waits until there is room.</summary>
    /// <returns>False if nobody wants any more.</returns>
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
