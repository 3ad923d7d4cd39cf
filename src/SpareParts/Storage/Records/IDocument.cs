namespace VelModule.Recorder;

/// <summary>A recorder that knows what it holds, so that all of it can be written down as one text.</summary>
public interface IDocument : IRecorder
{
    /// <summary>How often it was saved.</summary>
    int Version { get; }

    IEnumerable<string> GetKeys();
}
