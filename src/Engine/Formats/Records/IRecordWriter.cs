namespace VelModule.Records;

/// <summary>Takes the values of records in order. Encodings that go by position pass over the names.</summary>
public interface IRecordWriter
{
    /// <summary>Values go by name, not by position.</summary>
    bool HasNames { get; }

    /// <summary>Names the next value.</summary>
    IRecordWriter Item(string name);

    void Int(int value);

    void Bool(bool value);

    void Float(float value);

    void Enum(Enum value);

    void Text(string? value);

    void Ints(IReadOnlyList<int>? values);

    void Bools(IReadOnlyList<bool>? values);

    void Record(Action writeItems);

    void List<T>(IReadOnlyList<T>? values, Action<T> write);

    /// <summary>A complete record of its own, carried as one value that readers may skip.</summary>
    void Payload(Action<IRecordWriter>? writeRecord);
}
