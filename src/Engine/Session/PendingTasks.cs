namespace Dovudaz;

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
