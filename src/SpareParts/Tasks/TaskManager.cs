using VovUzorudid.Diagnostics;

namespace Coppermere.Loop;

public static class TaskManager
{
    /// <param name="action">Runs immediately if <paramref name="frames"/> is 0.</param>
    /// <param name="frames">Number of frames to wait; 1 is the next frame.</param>
    public static Task DoNextFrame(Action action, int frames = 1) =>
        TaskRunner.Instance.Run(async waits =>
        {
            for (var i = 0; i < frames; i++) await waits.NextFrame();
            action();
        });

    /// <param name="seconds">Delay in game time.</param>
    public static Task DoSecondsAfter(Action action, float seconds) =>
        TaskRunner.Instance.Run(async waits =>
        {
            await waits.Seconds(seconds);
            action();
        });

    /// <summary>Starts a routine without waiting for it. It runs immediately up to its first wait.</summary>
    public static Task StartCoroutine(Func<Task> routine) => routine().LogErrors();

    /// <summary>Runs the action immediately on the game thread. From any other thread, it runs in the next frame.</summary>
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
