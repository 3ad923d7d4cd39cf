namespace Coppermere.OldToolkit;

/// <summary>Animation between two scenes. The first half hides the old scene, the second one shows the new scene.</summary>
public abstract class Transition
{
    public abstract string Name { get; }

    /// <summary>Blocks all touches during the transition.</summary>
    public bool NeedLock { get; protected set; } = true;

    protected static Waits Waits => World.Current.Waits;

    public abstract Task CoTransitionIn(float duration);

    public abstract Task CoTransitionOut(float duration);

    public Task TranslateOut(float duration, Thing? nextScene) =>
        Run(Scene.OnWillLeaveScene, () => CoTransitionOut(duration), () => Scene.OnDidLeaveScene(nextScene));

    public Task TranslateIn(float duration, object? param) => Run(() => Scene.OnWillEnterScene(param), () => CoTransitionIn(duration), Scene.OnDidEnterScene);

    /// <summary>Waits at least until the next frame.</summary>
    protected static Task Pause(float seconds) => seconds > 0 ? Waits.Seconds(seconds) : Waits.NextFrame();

    private async Task Run(Action before, Func<Task> show, Action after)
    {
        var locks = NeedLock;
        if (locks) Scene.Lock();
        before();
        await Guarded.Call(this, _ => show());
        after();
        if (locks) Scene.Unlock();
    }
}
