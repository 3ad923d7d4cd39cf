namespace Dovudaz;

/// <summary>Collects parallel tasks to await them together. Completed tasks are not stored.</summary>
internal struct PendingTasks
{
    private List<Task>? _tasks;

    public readonly Task All => _tasks is null ? Task.CompletedTask : Task.WhenAll(_tasks);

    public void Add(Task task)
    {
        if (!task.IsCompletedSuccessfully) (_tasks ??= []).Add(task);
    }
}
