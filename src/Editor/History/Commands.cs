namespace VelModule.Revertix;

/// <summary>Something that can be done, taken back and done again.</summary>
public interface ICommand
{
    void Redo();

    void Undo();
}

/// <summary>A command of two plain steps. A missing one does nothing.</summary>
public sealed class Command(Action? @do, Action? undo) : ICommand
{
    public void Redo() => @do?.Invoke();

    public void Undo() => undo?.Invoke();
}
