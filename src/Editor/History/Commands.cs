namespace VelModule.Revertix;

/// <summary>Step that can be undone and redone.</summary>
public interface ICommand
{
    void Redo();

    void Undo();
}

/// <summary>Command with an action for each direction. An action that is null does nothing.</summary>
public sealed class Command(Action? @do, Action? undo) : ICommand
{
    public void Redo() => @do?.Invoke();

    public void Undo() => undo?.Invoke();
}

/// <summary>Command whose undo action gets a value, such as the old state, that was stored when the command was created.</summary>
public sealed class Command<T>(Action? @do, Action<T>? undo, T param) : ICommand
{
    public void Redo() => @do?.Invoke();

    public void Undo() => undo?.Invoke(param);
}

/// <inheritdoc cref="Command{T}"/>
public sealed class Command<T1, T2>(Action? @do, Action<T1, T2>? undo, T1 param1, T2 param2) : ICommand
{
    public void Redo() => @do?.Invoke();

    public void Undo() => undo?.Invoke(param1, param2);
}
