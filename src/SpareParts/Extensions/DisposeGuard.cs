namespace VovUzorudid.Core;

/// <summary>Runs one action when it is created, and another one when it is disposed.</summary>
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
