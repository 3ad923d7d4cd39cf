namespace Coppermere.Stage;

/// <summary>The open scenes. Several may live side by side; one of them takes in what is made without a parent.</summary>
public sealed class Scenes
{
    private readonly World _world;
    private readonly Dictionary<string, Action<Scene>> _plans = [];
    private readonly List<Scene> _open = [];

    internal Scenes(World world)
    {
        _world = world;
        Lasting = new(world, "Lasting");
        Lasting.Open();
        Active = Lasting;
    }

    /// <summary>Holds what outlives every scene; always open.</summary>
    public Scene Lasting { get; }

    public Scene Active { get; set; }

    /// <summary>In the order in which they opened, without the lasting one.</summary>
    public IReadOnlyList<Scene> Open => _open;

    /// <summary>Tells how the scene of that name is built.</summary>
    public void Plan(string name, Action<Scene> build) => _plans[name] = build;

    public bool IsPlanned(string name) => _plans.ContainsKey(name);

    /// <summary>Builds a scene and opens it within the call: the first one, for which nobody should wait.</summary>
    public void OpenAtOnce(string name)
    {
        var scene = new Scene(_world, name);
        PlanOf(name)(scene);
        _open.Add(scene);
        Active = scene;
        scene.Open();
    }

    /// <summary>Starts to build a scene beside the open ones. Its things come to life when the loading is let through.</summary>
    public SceneLoading Load(string name) => new(new(_world, name), PlanOf(name), _open);

    public void Close(Scene scene)
    {
        if (scene == Lasting || !_open.Remove(scene)) return;
        if (Active == scene) Active = _open.Count > 0 ? _open[^1] : Lasting;
        scene.Close();
    }

    /// <summary>Tells it to all that live and listen.</summary>
    public void BroadcastMessage(string name, object? argument = null)
    {
        foreach (var scene in _open.Prepend(Lasting).ToArray())
            foreach (var listener in scene.Root.FindAllBelow<IMessageListener>()) Guarded.Call(listener, one => one.OnMessage(name, argument));
    }

    internal void CloseAll()
    {
        for (var i = _open.Count - 1; i >= 0; i--) Close(_open[i]);
        Lasting.Close();
    }

    private Action<Scene> PlanOf(string name) =>
        _plans.GetValueOrDefault(name) ?? throw new ArgumentException($"There is no scene \"{name}\".", nameof(name));
}
