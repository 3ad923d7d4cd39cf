namespace VelModule.Records;

/// <summary>Reads the values of records in order. Throws an <see cref="InvalidDataException"/> if a value doesn't match the data.</summary>
public interface IRecordReader
{
    /// <summary>Values are stored by name, not by position.</summary>
    bool HasNames { get; }

    /// <summary>Moves to the next value. Returns false if the record doesn't contain the value, so that its default is used.</summary>
    bool TryMoveTo(string name);

    int Int();

    bool Bool();

    float Float();

    object Enum(Type type);

    string? Text();

    List<int>? Ints();

    List<bool>? Bools();

    /// <summary>Reads a record inside this one. Returns the default value of the type if the record is missing.</summary>
    T? Record<T>(Func<IRecordReader, T> readItems);

    List<T>? List<T>(Func<IRecordReader, T> read);

    T? Payload<T>(Func<IRecordReader, T> readRecord);
}
