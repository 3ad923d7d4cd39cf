namespace VovUzorudid.Core;

/// <summary>Begins something at once, and ends it when the block is left, however that happens.</summary>
public sealed class DisposeGuard : IDisposable
{
    private readonly Action? _end;

    public DisposeGuard(Action? start, Action? end)
    {
        _end = end;
        start?.Invoke();
    }

    public void Dispose() => _end?.Invoke();
}
