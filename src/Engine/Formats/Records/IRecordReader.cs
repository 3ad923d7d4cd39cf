namespace VelModule.Records;

/// <summary>
/// Gives the values of records in order. What does not fit the data throws an <see cref="InvalidDataException"/>.
/// </summary>
public interface IRecordReader
{
    /// <summary>Values go by name, not by position.</summary>
    bool HasNames { get; }

    /// <summary>Goes to the next value. False: the record does not hold it, and it keeps its default.</summary>
    bool Item(string name);

    int Int();

    bool Bool();

    float Float();

    object Enum(Type type);

    string? Text();

    List<int>? Ints();

    List<bool>? Bools();

    /// <summary>Default where the record is missing.</summary>
    T? Record<T>(Func<IRecordReader, T> readItems);

    List<T>? List<T>(Func<IRecordReader, T> read);

    T? Payload<T>(Func<IRecordReader, T> readRecord);
}
