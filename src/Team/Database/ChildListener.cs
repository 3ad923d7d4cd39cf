using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

/// <summary>Listener for the children of a database node. Reports the existing children first, and then each child that is added, changed or removed.</summary>
public sealed class ChildListener : IDisposable
{
    private readonly Action<DataSnapshot> _changed;
    private readonly Action<DataSnapshot> _removed;
    private JsonObject _known = [];
    private IDisposable? _watch;
    private bool _isDisposed;

    private ChildListener(Action<DataSnapshot> changed, Action<DataSnapshot> removed) => (_changed, _removed) = (changed, removed);

    /// <param name="changed">Gets the new value of a child.</param>
    /// <param name="removed">Gets the last value of a child.</param>
    public static async Task<ChildListener> Listen(DatabaseReference parent, Action<DataSnapshot> changed, Action<DataSnapshot> removed)
    {
        var listener = new ChildListener(changed, removed);
        listener._watch = await parent.Database.Watch(parent.Path, listener.OnChanged);
        return listener;
    }

    /// <summary>Reports a removed child as a change to an empty value.</summary>
    public static Task<ChildListener> Listen(DatabaseReference parent, Action<DataSnapshot> changed) =>
        Listen(parent, changed, child => changed(child with { Value = null }));

    public void Dispose()
    {
        _isDisposed = true;
        _watch?.Dispose();
    }

    private void OnChanged(JsonNode? value)
    {
        var (before, now) = (new DataSnapshot("", _known), new DataSnapshot("", value));
        _known = value as JsonObject ?? [];
        foreach (var child in before.Children.Where(child => !now.Child(child.Key).Exists)) Notify(_removed, child);
        foreach (var child in now.Children.Where(child => !JsonNode.DeepEquals(child.Value, before.Child(child.Key).Value))) Notify(_changed, child);
    }

    /// <summary>Exceptions in the listener don't stop the other notifications.</summary>
    private void Notify(Action<DataSnapshot> listener, DataSnapshot child)
    {
        if (!_isDisposed) Guarded.Call(listener, call => call(child));
    }
}
