namespace Coppermere.OldToolkit;

/// <summary>What is seen while one scene leaves and the next enters. Each half has half of the time.</summary>
public abstract class Transition
{
    public abstract string Name { get; }

    /// <summary>Nobody can touch anything meanwhile.</summary>
    public bool NeedLock { get; protected set; } = true;

    protected static Waits Waits => World.Current.Waits;

    public abstract Task CoTransitionIn(float duration);

    public abstract Task CoTransitionOut(float duration);

    public Task TranslateOut(float duration, Thing? nextScene) =>
        Run(Scene.OnWillLeaveScene, () => CoTransitionOut(duration), () => Scene.OnDidLeaveScene(nextScene));

    public Task TranslateIn(float duration, object? param) => Run(() => Scene.OnWillEnterScene(param), () => CoTransitionIn(duration), Scene.OnDidEnterScene);

    /// <summary>Always ends in a later frame.</summary>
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
