using Coppermere.SoundBuilder.Synthesis;
using NVorbis;
using OggVorbisEncoder;

namespace Coppermere.SoundBuilder;

/// <summary>
/// Compressed files for music: a tenth of the size without an audible difference. Compression blurs both ends, so the file also
/// contains the end of the loop before its beginning, and the beginning after its end. The game's music player skips these parts.
/// </summary>
public static class VorbisFile
{
    /// <summary>Number of samples to skip at either end. The game's music player uses the same number.</summary>
    public const int Lead = 4096;

    private const float Quality = 0.5f;
    private const int Chunk = 4096; // number of samples that the encoder gets at once
    private const int DroppedSamples = 1024; // samples at the beginning that decoders don't return
    private const int Serial = 1; // constant, so that the same sound always gives the same file

    public static void Write(string path, Sound sound)
    {
        var info = VorbisInfo.InitVariableBitRate(sound.Channels.Length, (int)Sound.Rate, Quality);
        var stream = new OggStream(Serial);
        using var file = File.Create(path);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(stream, file, force: true);

        var state = ProcessingState.Create(info);
        var samples = Array.ConvertAll(sound.Channels, channel =>
            Array.ConvertAll<double, float>([.. channel[^(Lead + DroppedSamples)..], .. channel, .. channel[..Lead]], sample => (float)sample));
        var length = samples[0].Length;
        for (var start = 0; start < length; start += Chunk)
        {
            state.WriteData(samples, Math.Min(Chunk, length - start), start);
            WritePackets(state, stream, file);
        }

        state.WriteEndOfStream();
        WritePackets(state, stream, file);
        WritePages(stream, file, force: true);
    }

    public static Sound Read(string path)
    {
        using var reader = new VorbisReader(path);
        var samples = new float[reader.TotalSamples * reader.Channels];
        for (var read = 0; read < samples.Length;)
        {
            var count = reader.ReadSamples(samples, read, samples.Length - read);
            if (count == 0) break;
            read += count;
        }

        var channels = reader.Channels;
        return new([.. Enumerable.Range(0, channels).Select(channel =>
            Enumerable.Range(Lead, samples.Length / channels - 2 * Lead).Select(i => (double)samples[i * channels + channel]).ToArray())]);
    }

    private static void WritePackets(ProcessingState state, OggStream stream, Stream file)
    {
        while (!stream.Finished && state.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            WritePages(stream, file, force: false);
        }
    }

    private static void WritePages(OggStream stream, Stream file, bool force)
    {
        while (stream.PageOut(out var page, force))
        {
            file.Write(page.Header, 0, page.Header.Length);
            file.Write(page.Body, 0, page.Body.Length);
        }
    }
}
