namespace Coppermere.Stage;

/// <summary>A set of things that come and go together.</summary>
public sealed class Scene
{
    internal Scene(World world, string name)
    {
        World = world;
        Name = name;
        Root = new(name);
    }

    public World World { get; }

    public string Name { get; }

    public Thing Root { get; }

    /// <summary>Its things live. Before, it is being built; afterwards it is gone.</summary>
    public bool IsOpen { get; private set; }

    internal void Open()
    {
        IsOpen = true;
        Root.BecomeRootOf(this);
    }

    internal void Close()
    {
        Root.DestroyNow();
        IsOpen = false;
    }
}
