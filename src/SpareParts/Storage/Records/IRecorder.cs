namespace VelModule.Recorder;

/// <summary>Stores values of any type by key.</summary>
public interface IRecorder
{
    /// <summary>Returns the default if the value is missing or can't be converted to this type.</summary>
    T? Get<T>(string key, T? defaultValue = default);

    /// <summary>Returns false if the value can't be stored.</summary>
    bool Set<T>(string key, T value);

    bool HasKey(string key);

    void DeleteKey(string key);

    /// <summary>Makes sure that the values outlive the process, if the recorder supports this.</summary>
    void SaveAll();

    void DeleteAll();
}
