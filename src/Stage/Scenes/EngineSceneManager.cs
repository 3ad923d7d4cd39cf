using Coppermere.Stage;
using VovUzorudid.Diagnostics;

namespace VelModule.Lynxwood;

/// <summary>Replaces the active scene with another one.</summary>
public static class EngineSceneManager
{
    /// <summary>Builds the new scene next to the active one, and opens it when the displayed progress has reached 1.</summary>
    public static async Task Change(string sceneName, IChangeScene? changeScene = null)
    {
        var world = World.Current;
        var old = world.Scenes.Active;
        Debugger.Verbose($"CurrentScene: {old.Name}");

        var loading = world.Scenes.Load(sceneName);
        var (timer, seconds) = (0f, changeScene?.MinSeconds ?? 0);
        while (!loading.Opened.IsCompleted)
        {
            await world.Waits.NextFrame();
            timer += world.Clock.Delta;
            var isBuilt = loading.Progress >= SceneLoading.Built;
            var shownProgress = (timer < seconds ? timer / seconds : 1) * (isBuilt ? 1 : loading.Progress);
            changeScene?.OnChangeSceneUpdate(shownProgress);
            if (isBuilt) loading.MayOpen = shownProgress >= 1;
            else if (shownProgress >= loading.Progress) timer = 0;
        }
        await loading.Opened;

        Debugger.Verbose($"CleanUp: {old.Name}");
        world.Scenes.Active = loading.Scene;
        world.Scenes.Close(old);
        await world.Waits.NextFrame();
        changeScene?.OnChangeSceneComplete();
    }
}
