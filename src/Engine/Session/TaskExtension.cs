using VovUzorudid.Diagnostics;

namespace Dovudaz;

internal static class TaskExtension
{
    /// <summary>Lets work run on its own. An error in it is logged; work that ends with its session ends quietly.</summary>
    public static void Forget(this Task task)
    {
        if (!task.IsCompletedSuccessfully) Watch(task);
    }

    private static async void Watch(Task task)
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
