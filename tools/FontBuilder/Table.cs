using System.Text;

namespace Coppermere.FontBuilder;

/// <summary>Collects the bytes of one part of a font file. All numbers are big-endian.</summary>
internal sealed class Table
{
    private readonly List<byte> _bytes = [];

    public int Length => _bytes.Count;

    /// <summary>Adds 16-bit numbers, signed or unsigned.</summary>
    public Table Add(params int[] numbers)
    {
        foreach (var n in numbers) _bytes.AddRange((byte)(n >> 8), (byte)n);
        return this;
    }

    public Table Add32(params uint[] numbers)
    {
        foreach (var n in numbers) Add((int)(n >> 16), (int)n);
        return this;
    }

    public Table Add(string text)
    {
        _bytes.AddRange(Encoding.ASCII.GetBytes(text));
        return this;
    }

    public Table Add(Table other)
    {
        _bytes.AddRange(other._bytes);
        return this;
    }

    public Table AddBytes(IEnumerable<byte> bytes)
    {
        _bytes.AddRange(bytes);
        return this;
    }

    public void PadTo(int multiple)
    {
        while (_bytes.Count % multiple != 0) _bytes.Add(0);
    }

    public void Set32(int position, uint number)
    {
        for (var i = 0; i < 4; i++) _bytes[position + i] = (byte)(number >> (24 - 8 * i));
    }

    public uint Checksum()
    {
        uint sum = 0;
        for (var i = 0; i < _bytes.Count; i++) sum += (uint)_bytes[i] << (24 - i % 4 * 8);
        return sum;
    }

    public byte[] ToArray() => [.. _bytes];
}
