namespace VelModule.Recorder;

/// <summary>Object that is stored under one key. Changes are lost unless they are saved.</summary>
public abstract class RecordBase<T>(IRecorder recorder) where T : class, new()
{
    private T? _record;

    public IRecorder Recorder { get; set; } = recorder;

    public abstract string Key { get; }

    /// <summary>Loaded on first access.</summary>
    public T Record => _record ??= Load();

    public virtual void Save() => Recorder.Set(Key, Record);

    public virtual T Load() => Recorder.Get<T>(Key) ?? new();
}
