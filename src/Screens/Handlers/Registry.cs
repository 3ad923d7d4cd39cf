namespace VelModule.Lynxwood;

/// <summary>The handlers of one kind by name. While two scenes live side by side, a name belongs to the newer one.</summary>
internal sealed class Registry<T> where T : ScreenHandler
{
    private readonly Dictionary<string, T> _handlers = [];

    public T? Find(string name) => _handlers.GetValueOrDefault(name);

    public void Add(T handler)
    {
        if (Find(handler.GetName()) is { } other && other.Thing.Scene == handler.Thing.Scene)
            Debugger.Assert(false, $"{handler.Thing} is not registered: {other.Thing} has the name.");
        else _handlers[handler.GetName()] = handler;
    }

    /// <summary>Does nothing when the name belongs to another by now.</summary>
    public void Remove(T handler)
    {
        if (Find(handler.GetName()) == handler) _handlers.Remove(handler.GetName());
    }
}
