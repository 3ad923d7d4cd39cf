namespace VelModule.Lynxwood;

/// <summary>The handlers of one kind by name. While two scenes live side by side, a name belongs to the newer one.</summary>
internal sealed class Registry<T> where T : ScreenHandler
{
    private readonly Dictionary<string, T> _handlers = [];

    public int Count => _handlers.Count;

    public T? Find(string name) => _handlers.GetValueOrDefault(name);

    public void Add(T handler)
    {
        if (Find(handler.GetName()) is { } other && other.Thing.Scene == handler.Thing.Scene)
            Debugger.Assert(false, $"{handler.Thing} is not registered: {other.Thing} has the name.");
        else _handlers[handler.GetName()] = handler;
    }

    /// <summary>Adds it under a name of its own. The first one keeps it.</summary>
    public void Add(string name, T handler)
    {
        if (!_handlers.TryAdd(name, handler)) Debugger.Assert(false, $"{handler.Thing} is not registered: the name {name} is taken.");
    }

    public void Remove(string name)
    {
        if (!_handlers.Remove(name)) Debugger.Assert(false, $"Nothing is registered as {name}.");
    }

    public void Clear() => _handlers.Clear();

    /// <summary>Does nothing when the name belongs to another by now.</summary>
    public void Remove(T handler)
    {
        if (Find(handler.GetName()) == handler) _handlers.Remove(handler.GetName());
    }
}
