namespace VelModule.TeamRef;

/// <summary>Listener for the children of one database node at a time.</summary>
/// <param name="changed">Called for each change. A removed child is passed with an empty value.</param>
internal sealed class ChildFollower(Action<DataSnapshot> changed)
{
    private ChildListener? _listener;

    /// <summary>The node whose children are followed. Null if there is none.</summary>
    public DatabaseReference? Node { get; private set; }

    /// <summary>Switches to another node.</summary>
    /// <param name="node">Null to stop listening.</param>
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
