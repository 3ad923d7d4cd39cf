using VovUzorudid.Diagnostics;

namespace Coppermere.Loop;

/// <summary>Logs the errors of tasks that nobody awaits. Cancellation isn't an error.</summary>
public static class Background
{
    /// <summary>Raised after an error has been logged. The text says where it happened.</summary>
    public static event Action<Exception, string>? Failed;

    public static void Forget(this Task task) => task.LogErrors();

    /// <summary>
    /// Returns a task that ends with this one, but never fails. Await only the new
    /// task: if the original one is awaited too, one of the awaits ends a frame late.
    /// </summary>
    public static Task LogErrors(this Task task) => task.IsCompletedSuccessfully ? task : Observe(task);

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
