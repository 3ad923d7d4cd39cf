namespace VelModule.Recorder;

public class MemoryDocument : MemoryRecorder, IDocument
{
    private const string VersionKey = "MemoryDocument_Version";

    public virtual int Version => Get(VersionKey, 0);

    public virtual IEnumerable<string> GetKeys() => Keys;

    public override void SaveAll() => Set(VersionKey, Version + 1);
}
