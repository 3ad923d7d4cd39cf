using VovUzorudid.Diagnostics;

namespace Coppermere.Loop;

/// <summary>Does things later, or on the thread of the game.</summary>
public static class TaskManager
{
    /// <param name="action">Done before the call returns when there is no frame to wait for.</param>
    /// <param name="frames">1 is the next frame.</param>
    public static Task DoNextFrame(Action action, int frames = 1) =>
        TaskRunner.Instance.Run(async waits =>
        {
            for (var i = 0; i < frames; i++) await waits.NextFrame();
            action();
        });

    /// <param name="action">What is done.</param>
    /// <param name="seconds">In game time.</param>
    public static Task DoSecondsAfter(Action action, float seconds) =>
        TaskRunner.Instance.Run(async waits =>
        {
            await waits.Seconds(seconds);
            action();
        });

    /// <summary>Starts a routine that nobody needs to await; it runs at once up to its first wait.</summary>
    public static Task StartCoroutine(Func<Task> routine) => routine().Watched();

    /// <summary>At once on the thread of the game; from any other thread in the next frame.</summary>
    public static void ExecuteOnMainThread(Action action)
    {
        var queue = GameLoop.Main.FrameQueue;
        if (queue.IsGameThread)
        {
            action();
            return;
        }

        if (Debugger.EnableLocalLog) Debugger.Verbose($"MonoTask.ExecuteOnMainThread Registered: {action.Method.Name}");
        queue.Post(action);
    }
}
