using VovUzorudid.Diagnostics;

namespace Coppermere.Loop;

/// <summary>Work that is started and not awaited. Its errors have one place to go; cancellation is no error.</summary>
public static class Background
{
    /// <summary>Gets the error, which has been logged, and in words where it happened.</summary>
    public static event Action<Exception, string>? Failed;

    public static void Forget(this Task task) => task.Watched();

    /// <summary>
    /// The same, for somebody who waits for the end and not for what came of it. Nobody else may await the task: with two
    /// waiting, one would go on on another thread.
    /// </summary>
    public static Task Watched(this Task task) => task.IsCompletedSuccessfully ? task : Observe(task);

    internal static void Report(Exception error, string? where)
    {
        if (error is OperationCanceledException) return;
        LogConsole.Write(LogKind.Exception, $"{where}: {error}");
        Failed?.Invoke(error, where ?? "");
    }

    private static async Task Observe(Task task)
    {
        try
        {
            await task;
        }
        catch (Exception error)
        {
            Report(error, "background work");
        }
    }
}
