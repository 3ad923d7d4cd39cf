using System.Buffers.Binary;
using Microsoft.Xna.Framework.Audio;

namespace Coppermere.Stage.Desktop;

/// <summary>Reads sound effects written by the sound builder. The framework's own reader hangs on some damaged files.</summary>
internal static class EffectFile
{
    private const int HeaderSize = 44;

    /// <exception cref="InvalidDataException">The file is incomplete or has a different format.</exception>
    public static SoundEffect Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        if (bytes.Length <= HeaderSize) throw new InvalidDataException("The file is too short.");
        var header = bytes.AsSpan(0, HeaderSize);
        var (channels, rate) = (header[22], BinaryPrimitives.ReadInt32LittleEndian(header[24..]));
        var isKnown = header[..4].SequenceEqual("RIFF"u8) && header[8..22].SequenceEqual("WAVEfmt \x10\0\0\0\x01\0"u8)
            && channels is 1 or 2 && header[34] == 16;
        if (!isKnown || BinaryPrimitives.ReadInt32LittleEndian(header[40..]) != bytes.Length - HeaderSize)
            throw new InvalidDataException("The file is damaged or has a different format.");
        return new(bytes[HeaderSize..], rate, (AudioChannels)channels);
    }
}
