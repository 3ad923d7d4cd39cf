namespace VelModule.TeamRef;

/// <summary>Hears of the children of one place at a time.</summary>
/// <param name="changed">A child that goes is told as one that becomes empty.</param>
internal sealed class ChildFollower(Action<DataSnapshot> changed)
{
    private ChildListener? _listener;

    /// <summary>Null while none is followed.</summary>
    public DatabaseReference? Node { get; private set; }

    /// <summary>Leaves the place before, if there was one.</summary>
    /// <param name="node">Null for none.</param>
    public void Follow(DatabaseReference? node)
    {
        _listener?.Dispose();
        (_listener, Node) = (null, node);
        if (node is not null) Listen(node).Forget();
    }

    private async Task Listen(DatabaseReference node)
    {
        var listener = await ChildListener.Listen(node, changed);
        if (ReferenceEquals(Node, node)) _listener = listener;
        else listener.Dispose();
    }
}
