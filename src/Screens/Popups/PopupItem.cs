namespace VelModule.Lynxwood;

/// <summary>Request to show a popup, linked to the requests that are queued behind it.</summary>
internal sealed class PopupItem(string name, object? param, Action<object?>? closeCallback)
{
    private readonly TaskCompletionSource<object?> _closed = new();

    public string Name => name;

    public object? Param => param;

    /// <summary>The popup's result; null if it was never shown.</summary>
    public Task<object?> Closed => _closed.Task;

    public PopupItem? Next { get; private set; }

    public void Append(PopupItem item)
    {
        var last = this;
        while (last.Next is not null) last = last.Next;
        last.Next = item;
    }

    public void Close(object? result)
    {
        if (closeCallback is not null) Guarded.Call(closeCallback, callback => callback(result));
        _closed.TrySetResult(result);
    }

    /// <summary>Ends the request without showing the popup. Awaiting code continues, but the callback isn't called.</summary>
    public void Cancel() => _closed.TrySetResult(null);
}
