namespace VelModule.TWPool;

/// <summary>Records how many items are used, to find out how many are worth creating in advance.</summary>
public interface IPoolRecorder
{
    /// <summary>Writes the recorded numbers to files.</summary>
    void WriteProfile();
}
