namespace Coppermere.Stage;

/// <summary>A group of things that are opened and closed together.</summary>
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

    /// <summary>False while the scene is being built, and after it has been closed.</summary>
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
