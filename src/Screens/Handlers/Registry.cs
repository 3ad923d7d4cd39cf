namespace VelModule.Lynxwood;

/// <summary>Pages, popups or overlays by name. While two loaded scenes use the same name, it refers to the newer scene's screen.</summary>
internal sealed class Registry<T> where T : ScreenHandler
{
    private readonly Dictionary<string, T> _handlers = [];

    public int Count => _handlers.Count;

    public T? Find(string name) => _handlers.GetValueOrDefault(name);

    public void Add(T handler)
    {
        if (Find(handler.GetName()) is { } other && other.Thing.Scene == handler.Thing.Scene)
            Debugger.Assert(false, $"{handler.Thing} is not registered: {other.Thing} has the same name.");
        else _handlers[handler.GetName()] = handler;
    }

    /// <summary>Adds a screen under an additional name, unless that name is taken.</summary>
    public void Add(string name, T handler)
    {
        if (!_handlers.TryAdd(name, handler)) Debugger.Assert(false, $"{handler.Thing} is not registered: the name {name} is taken.");
    }

    public void Remove(string name)
    {
        if (!_handlers.Remove(name)) Debugger.Assert(false, $"Nothing is registered as {name}.");
    }

    public void Clear() => _handlers.Clear();

    /// <summary>Removes a screen from its name. Does nothing if another screen has taken the name.</summary>
    public void Remove(T handler)
    {
        if (Find(handler.GetName()) == handler) _handlers.Remove(handler.GetName());
    }
}
