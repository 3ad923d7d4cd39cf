using VelModule.Lynxwood;
using VelModule.TWPool;

namespace Coppermere.OldToolkit;

/// <summary>Replaces one scene of the stage with another.</summary>
internal sealed class StageSceneLoader
{
    /// <summary>Share of the new scene that is loaded, from 0 to 1.</summary>
    public float Progress { get; private set; }

    /// <param name="minSeconds">Minimum time until the progress is complete.</param>
    /// <param name="leave">Called before the old scene closes.</param>
    public async Task Load(string name, float minSeconds, Func<Task> leave)
    {
        var world = World.Current;
        if (!world.Scenes.IsRegistered(name))
        {
            Debugger.Error("nextScene IsValid false");
            return;
        }
        var old = world.Scenes.Active;
        var loading = world.Scenes.Load(name);
        if (minSeconds > 0) await FillProgress(loading, minSeconds);
        loading.MayOpen = true;
        await loading.Opened;

        await leave();
        world.Scenes.Active = loading.Scene;
        Pool.ClearPool();
        world.Motions.Complete();
        world.Scenes.Close(old);
    }

    private async Task FillProgress(SceneLoading loading, float minSeconds)
    {
        var (elapsed, progress) = (0f, 0f);
        while (progress < SceneLoading.Built)
        {
            Progress = progress / SceneLoading.Built;
            await World.Current.Waits.NextFrame();
            elapsed += World.Current.Clock.Delta;
            progress = Math.Min(elapsed / minSeconds, loading.Progress);
        }
        Progress = 1;
    }
}
