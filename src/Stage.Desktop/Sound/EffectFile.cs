using System.Buffers.Binary;
using Microsoft.Xna.Framework.Audio;

namespace Coppermere.Stage.Desktop;

/// <summary>Effects as the sound builder writes them. The framework would read more kinds, and never ends with some damaged ones.</summary>
internal static class EffectFile
{
    private const int HeaderSize = 44;

    /// <exception cref="InvalidDataException">It isn't whole, or of another kind.</exception>
    public static SoundEffect Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        if (bytes.Length <= HeaderSize) throw new InvalidDataException("It is too short.");
        var header = bytes.AsSpan(0, HeaderSize);
        var (channels, rate) = (header[22], BinaryPrimitives.ReadInt32LittleEndian(header[24..]));
        var isKnown = header[..4].SequenceEqual("RIFF"u8) && header[8..22].SequenceEqual("WAVEfmt \x10\0\0\0\x01\0"u8)
            && channels is 1 or 2 && header[34] == 16;
        if (!isKnown || BinaryPrimitives.ReadInt32LittleEndian(header[40..]) != bytes.Length - HeaderSize)
            throw new InvalidDataException("It isn't as it was written.");
        return new(bytes[HeaderSize..], rate, (AudioChannels)channels);
    }
}
