namespace VelModule.TWPool;

/// <summary>Counts what is lent, to tell how much of it is worth making ahead of need.</summary>
public interface IPoolRecorder
{
    /// <summary>Writes down what it has counted.</summary>
    void WriteProfile();
}
