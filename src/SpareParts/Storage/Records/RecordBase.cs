namespace VelModule.Recorder;

/// <summary>An object that lives under one key. What changes in it is kept when it is saved.</summary>
public abstract class RecordBase<T>(IRecorder recorder) where T : class, new()
{
    private T? _record;

    public IRecorder Recorder { get; set; } = recorder;

    public abstract string Key { get; }

    /// <summary>Read once.</summary>
    public T Record => _record ??= Load();

    public virtual void Save() => Recorder.Set(Key, Record);

    public virtual T Load() => Recorder.Get<T>(Key) ?? new();
}
