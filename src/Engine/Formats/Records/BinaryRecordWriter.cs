using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace VelModule.Records;

/// <summary>
/// Writes little-endian values without names or padding. Each record begins with its size in bytes, including these four, so that readers can
/// skip items that they don't know.
/// </summary>
public sealed class BinaryRecordWriter : IRecordWriter
{
    internal const int Absent = -1;

    private readonly List<byte> _bytes = [];

    public bool HasNames => false;

    public byte[] ToArray() => [.. _bytes];

    public IRecordWriter WriteName(string name) => this;

    public void Int(int value) => BinaryPrimitives.WriteInt32LittleEndian(Add(sizeof(int)), value);

    public void Bool(bool value) => _bytes.Add(value ? (byte)1 : (byte)0);

    public void Float(float value) => BinaryPrimitives.WriteSingleLittleEndian(Add(sizeof(float)), value);

    public void Enum(Enum value) => Int((int)(object)value);

    public void Text(string? value)
    {
        Int(value is null ? Absent : Encoding.UTF8.GetByteCount(value));
        if (value is not null) _bytes.AddRange(Encoding.UTF8.GetBytes(value));
    }

    public void Ints(IReadOnlyList<int>? values)
    {
        Int(values?.Count ?? Absent);
        foreach (var value in values ?? []) Int(value);
    }

    public void Bools(IReadOnlyList<bool>? values)
    {
        Int(values?.Count ?? Absent);
        foreach (var value in values ?? []) Bool(value);
    }

    public void Record(Action writeItems)
    {
        var start = _bytes.Count;
        Int(0);
        writeItems();
        WriteBack(start, _bytes.Count - start);
    }

    public void List<T>(IReadOnlyList<T>? values, Action<T> write)
    {
        Int(values?.Count ?? 0);
        foreach (var value in values ?? []) write(value);
    }

    public void Payload(Action<IRecordWriter>? writeRecord)
    {
        var start = _bytes.Count;
        Int(Absent);
        if (writeRecord is null) return;

        writeRecord(this);
        WriteBack(start, _bytes.Count - start - sizeof(int));
    }

    private Span<byte> Add(int count)
    {
        CollectionsMarshal.SetCount(_bytes, _bytes.Count + count);
        return CollectionsMarshal.AsSpan(_bytes)[^count..];
    }

    private void WriteBack(int start, int length) =>
        BinaryPrimitives.WriteInt32LittleEndian(CollectionsMarshal.AsSpan(_bytes)[start..], length);
}
