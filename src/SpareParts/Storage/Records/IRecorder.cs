namespace VelModule.Recorder;

/// <summary>Keeps values of any type by key.</summary>
public interface IRecorder
{
    /// <summary>What is missing, or is no T, counts as the default.</summary>
    T? Get<T>(string key, T? defaultValue = default);

    /// <summary>False for what can't be kept.</summary>
    bool Set<T>(string key, T value);

    bool HasKey(string key);

    void DeleteKey(string key);

    /// <summary>What is kept outlives the process, if that is the recorder's way.</summary>
    void SaveAll();

    void DeleteAll();
}
