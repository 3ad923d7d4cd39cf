namespace VelModule.Revertix;

/// <summary>What was done, and what was taken back. One step at a time.</summary>
public static class RevertixHelper
{
    public static Stack<ICommand> DoStack { get; } = new();

    public static Stack<ICommand> UndoStack { get; } = new();

    public static void Do(ICommand command)
    {
        command.Redo();
        Remember(command);
    }

    /// <summary>It is done already. What was taken back before it belongs to a board that is gone, and can't be done again.</summary>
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

    /// <summary>The board that all this happened on is gone.</summary>
    public static void Reset()
    {
        DoStack.Clear();
        UndoStack.Clear();
    }
}
