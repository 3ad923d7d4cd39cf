using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

/// <summary>Hears of each child of a place: first of those that are there, then of each that comes, changes or goes, until it is thrown away.</summary>
public sealed class ChildListener : IDisposable
{
    private readonly Action<DataSnapshot> _changed;
    private readonly Action<DataSnapshot> _removed;
    private JsonObject _known = [];
    private IDisposable? _watch;
    private bool _isOver;

    private ChildListener(Action<DataSnapshot> changed, Action<DataSnapshot> removed) => (_changed, _removed) = (changed, removed);

    /// <param name="parent">The place.</param>
    /// <param name="changed">Gets a child as it is now.</param>
    /// <param name="removed">Gets one as it was.</param>
    public static async Task<ChildListener> Listen(DatabaseReference parent, Action<DataSnapshot> changed, Action<DataSnapshot> removed)
    {
        var listener = new ChildListener(changed, removed);
        listener._watch = await parent.Database.Watch(parent.Path, listener.OnChanged);
        return listener;
    }

    /// <summary>For who takes a child that goes as one that becomes empty.</summary>
    public static Task<ChildListener> Listen(DatabaseReference parent, Action<DataSnapshot> changed) =>
        Listen(parent, changed, child => changed(child with { Value = null }));

    public void Dispose()
    {
        _isOver = true;
        _watch?.Dispose();
    }

    private void OnChanged(JsonNode? value)
    {
        var (before, now) = (new DataSnapshot("", _known), new DataSnapshot("", value));
        _known = value as JsonObject ?? [];
        foreach (var child in before.Children.Where(child => !now.Child(child.Key).Exists)) Tell(_removed, child);
        foreach (var child in now.Children.Where(child => !JsonNode.DeepEquals(child.Value, before.Child(child.Key).Value))) Tell(_changed, child);
    }

    /// <summary>A child that makes no sense keeps nobody from the others.</summary>
    private void Tell(Action<DataSnapshot> listener, DataSnapshot child)
    {
        if (!_isOver) Guarded.Call(listener, call => call(child));
    }
}
