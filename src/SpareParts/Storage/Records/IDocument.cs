namespace VelModule.Recorder;

/// <summary>Recorder that knows its keys, so that all its values can be written into one text.</summary>
public interface IDocument : IRecorder
{
    /// <summary>Number of times that the document was saved.</summary>
    int Version { get; }

    IEnumerable<string> GetKeys();
}
