using VovUzorudid.Diagnostics;

namespace Dovudaz;

internal static class TaskExtension
{
    /// <summary>Lets work run on its own. An error in it is logged; work that ends with its session ends quietly.</summary>
    public static void Forget(this Task task) => task.Watched();

    /// <summary>
    /// The same, for somebody who waits for the end and not for what came of it. Nobody else may await the task: with two
    /// waiting, one would go on on another thread.
    /// </summary>
    public static Task Watched(this Task task) => task.IsCompletedSuccessfully ? task : Watch(task);

    private static async Task Watch(Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Debugger.Error($"Error on the board: {error}");
        }
    }
}

/// <summary>Work that goes on side by side and is awaited together. What has already ended costs nothing.</summary>
internal struct PendingTasks
{
    private List<Task>? _tasks;

    public readonly Task All => _tasks is null ? Task.CompletedTask : Task.WhenAll(_tasks);

    public void Add(Task task)
    {
        if (!task.IsCompletedSuccessfully) (_tasks ??= []).Add(task);
    }
}
