namespace VelModule.Revertix;

/// <summary>Undo and redo history.</summary>
public static class RevertixHelper
{
    public static Stack<ICommand> DoStack { get; } = new();

    public static Stack<ICommand> UndoStack { get; } = new();

    public static void Do(ICommand command)
    {
        command.Redo();
        Remember(command);
    }

    /// <summary>Adds a command that has already run. Clears the redo history, which no longer fits the board.</summary>
    public static void Remember(ICommand command)
    {
        DoStack.Push(command);
        UndoStack.Clear();
    }

    public static void Undo()
    {
        if (!DoStack.TryPop(out var command)) return;
        command.Undo();
        UndoStack.Push(command);
    }

    public static void Redo()
    {
        if (!UndoStack.TryPop(out var command)) return;
        command.Redo();
        DoStack.Push(command);
    }

    /// <summary>Clears the history. Called when another level is opened, because the commands would change the previous one.</summary>
    public static void Reset()
    {
        DoStack.Clear();
        UndoStack.Clear();
    }
}
