namespace VelModule.Records;

/// <summary>Writes the values of records in order. Formats that store values by position ignore the names.</summary>
public interface IRecordWriter
{
    /// <summary>Values are stored by name, not by position.</summary>
    bool HasNames { get; }

    /// <summary>Sets the name of the next value.</summary>
    IRecordWriter WriteName(string name);

    void Int(int value);

    void Bool(bool value);

    void Float(float value);

    void Enum(Enum value);

    void Text(string? value);

    void Ints(IReadOnlyList<int>? values);

    void Bools(IReadOnlyList<bool>? values);

    void Record(Action writeItems);

    void List<T>(IReadOnlyList<T>? values, Action<T> write);

    /// <summary>Writes a complete record as a single value, which readers can skip.</summary>
    void Payload(Action<IRecordWriter>? writeRecord);
}
