namespace Coppermere.OldToolkit;

/// <summary>An open popup, and a queue of popups that replace it one after another.</summary>
internal sealed class PopupItem(Thing popup, object? param, Action<object?>? callback)
{
    private readonly Queue<PopupItem> _queue = new();

    public Thing Popup { get; private set; } = popup;

    public object? Param { get; private set; } = param;

    /// <summary>Receives the result that the popup was closed with.</summary>
    public Action<object?>? Callback { get; private set; } = callback;

    public bool HasShown { get; set; }

    public bool HasNext => _queue.Count > 0;

    public IEnumerable<string> QueuedNames => _queue.Select(item => item.Popup.Name);

    public void Append(PopupItem item) => _queue.Enqueue(item);

    /// <summary>Turns this item into the next popup of its queue.</summary>
    public void Next()
    {
        if (!HasNext) return;
        var next = _queue.Dequeue();
        Popup = next.Popup;
        Param = next.Param;
        Callback = next.Callback;
        HasShown = false;
    }

    public void ClearQueue() => _queue.Clear();
}
