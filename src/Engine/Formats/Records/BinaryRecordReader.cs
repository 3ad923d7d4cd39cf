using System.Buffers.Binary;
using System.Text;

namespace VelModule.Records;

/// <summary>Reads the format of <see cref="BinaryRecordWriter"/>. Rejects sizes and counts that exceed the data.</summary>
public sealed class BinaryRecordReader(ReadOnlyMemory<byte> data, int depth = 0) : IRecordReader
{
    private const int MaxDepth = 64; // maximum depth of records inside records; in levels it is about ten

    private int _position;

    public bool HasNames => false;

    private int Remaining => data.Length - _position;

    public bool TryMoveTo(string name) => Remaining > 0;

    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(sizeof(int)).Span);

    public bool Bool() => Take(1).Span[0] != 0;

    public float Float() => BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float)).Span);

    public object Enum(Type type) => System.Enum.ToObject(type, Int());

    public string? Text() => Array(elementSize: 1) is { } bytes ? Encoding.UTF8.GetString(bytes.Span) : null;

    public List<int>? Ints()
    {
        if (Array(sizeof(int)) is not { } bytes) return null;

        var values = new List<int>(bytes.Length / sizeof(int));
        for (var i = 0; i < bytes.Length; i += sizeof(int)) values.Add(BinaryPrimitives.ReadInt32LittleEndian(bytes.Span[i..]));
        return values;
    }

    public List<bool>? Bools() => Array(elementSize: 1) is { } bytes ? [.. bytes.ToArray().Select(value => value != 0)] : null;

    public T? Record<T>(Func<IRecordReader, T> readItems)
    {
        if (depth == MaxDepth) throw new InvalidDataException($"Records are nested more than {MaxDepth} levels deep.");

        var size = Int();
        if (size < sizeof(int)) throw new InvalidDataException($"A record can't have {size} bytes.");
        return readItems(new BinaryRecordReader(Take(size - sizeof(int)), depth + 1));
    }

    public List<T>? List<T>(Func<IRecordReader, T> read)
    {
        var count = Int();
        if (count > Remaining / sizeof(int)) throw new InvalidDataException($"{Remaining} bytes can't hold {count} records.");

        List<T> values = [];
        for (var i = 0; i < count; i++) values.Add(read(this));
        return values;
    }

    public T? Payload<T>(Func<IRecordReader, T> readRecord) =>
        Array(elementSize: 1) is { } bytes ? readRecord(new BinaryRecordReader(bytes, depth + 1)) : default;

    private ReadOnlyMemory<byte>? Array(int elementSize)
    {
        var count = Int();
        if (count == BinaryRecordWriter.Absent) return null;
        if (count < 0 || count > Remaining / elementSize) throw new InvalidDataException($"{Remaining} bytes can't hold {count} values.");
        return Take(count * elementSize);
    }

    private ReadOnlyMemory<byte> Take(int count)
    {
        if (count > Remaining) throw new InvalidDataException($"The data ends {count - Remaining} bytes too early.");

        _position += count;
        return data.Slice(_position - count, count);
    }
}
