namespace Coppermere.Stage;

/// <summary>A scene on its way. It is built at once, but held back until <see cref="MayOpen"/> says so.</summary>
public sealed class SceneLoading
{
    /// <summary>The progress at which a scene is built and only waits to be let through.</summary>
    public const float Built = 0.9f;

    internal SceneLoading(Scene scene, Action<Scene> build, List<Scene> open)
    {
        Scene = scene;
        Opened = Run(build, open);
    }

    public Scene Scene { get; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    public bool MayOpen { get; set; }

    /// <summary>Ends when the scene's things live.</summary>
    public Task Opened { get; }

    private async Task Run(Action<Scene> build, List<Scene> open)
    {
        var waits = Scene.World.Waits;
        await waits.NextFrame();
        build(Scene);
        Progress = Built;
        await waits.Until(() => MayOpen);
        open.Add(Scene);
        Scene.Open();
        Progress = 1;
    }
}
