namespace Coppermere.Stage;

/// <summary>The open scenes. Several can be open at once; things created without a parent go to the active one.</summary>
public sealed class Scenes
{
    private readonly World _world;
    private readonly Dictionary<string, Action<Scene>> _builders = [];
    private readonly List<Scene> _open = [];

    internal Scenes(World world)
    {
        _world = world;
        Persistent = new(world, "Persistent");
        Persistent.Open();
        Active = Persistent;
    }

    /// <summary>Contains things that outlive all other scenes. Always open.</summary>
    public Scene Persistent { get; }

    public Scene Active { get; set; }

    /// <summary>All open scenes except <see cref="Persistent"/>, in the order in which they were opened.</summary>
    public IReadOnlyList<Scene> Open => _open;

    /// <summary>Registers the function that builds the scene with this name.</summary>
    public void Register(string name, Action<Scene> build) => _builders[name] = build;

    public bool IsRegistered(string name) => _builders.ContainsKey(name);

    /// <summary>Builds and opens a scene within the call. For the first scene, which needs no loading screen.</summary>
    public void OpenAtOnce(string name)
    {
        var scene = new Scene(_world, name);
        BuilderOf(name)(scene);
        _open.Add(scene);
        Active = scene;
        scene.Open();
    }

    /// <summary>Starts to build a scene next to the open ones. It opens when <see cref="SceneLoading.MayOpen"/> is set.</summary>
    public SceneLoading Load(string name) => new(new(_world, name), BuilderOf(name), _open);

    public void Close(Scene scene)
    {
        if (scene == Persistent || !_open.Remove(scene)) return;
        if (Active == scene) Active = _open.Count > 0 ? _open[^1] : Persistent;
        scene.Close();
    }

    /// <summary>Sends a message to the <see cref="IMessageListener"/> traits of all active things.</summary>
    public void BroadcastMessage(string name, object? argument = null)
    {
        foreach (var scene in _open.Prepend(Persistent).ToArray())
            foreach (var listener in scene.Root.FindAllBelow<IMessageListener>())
                Guarded.Call(listener, listener => listener.OnMessage(name, argument));
    }

    internal void CloseAll()
    {
        for (var i = _open.Count - 1; i >= 0; i--) Close(_open[i]);
        Persistent.Close();
    }

    private Action<Scene> BuilderOf(string name) =>
        _builders.GetValueOrDefault(name) ?? throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));
}
