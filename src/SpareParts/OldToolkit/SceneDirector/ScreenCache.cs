namespace Coppermere.OldToolkit;

/// <summary>All screens of one kind by name. They are the children of a common root.</summary>
internal sealed class ScreenCache(string rootName, Type handler)
{
    private readonly Dictionary<string, Thing> _screens = [];

    public IEnumerable<Thing> Shown => _screens.Values.Where(screen => screen.Exists() && screen.Active);

    public Thing? Find(string name) => _screens.GetValueOrDefault(name) is { IsDestroyed: false } screen ? screen : null;

    public void Add(Thing screen)
    {
        _screens[screen.Name] = screen;
        screen.Active = false;
    }

    /// <summary>Collects the screens of the open scenes and hides them.</summary>
    /// <returns>Highest z-order of their cameras, at least 0.</returns>
    public float Fill()
    {
        _screens.Clear();
        var roots = new List<Thing>();
        foreach (var scene in World.Current.Scenes.Open.Prepend(World.Current.Scenes.Persistent)) Collect(scene.Root, roots);
        Debugger.Assert(roots.Count == 1, $"Root must be one : {rootName}");
        var depth = 0f;
        foreach (var screen in roots.Count == 0 ? [] : roots[0].Children.ToArray())
        {
            Debugger.Assert(screen.Traits.Any(handler.IsInstanceOfType), $"Cant found handler - {screen.Name}");
            Add(screen);
            depth = Math.Max(depth, screen.Child(Curtain.CameraName)?.Find<Camera>()?.Depth ?? 0);
        }
        return depth;
    }

    private void Collect(Thing thing, List<Thing> roots)
    {
        if (!thing.Active) return;
        if (thing.Name.Contains(rootName, StringComparison.Ordinal)) roots.Add(thing);
        foreach (var child in thing.Children) Collect(child, roots);
    }
}
