namespace Coppermere.Stage;

/// <summary>A scene that is being loaded. It is built in the next frame, but doesn't open before <see cref="MayOpen"/> is set.</summary>
public sealed class SceneLoading
{
    /// <summary>Progress of a scene that has been built and waits for <see cref="MayOpen"/>.</summary>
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

    /// <summary>Completes when the scene is open.</summary>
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
