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

/// <summary>The same; what takes it back is told what was known when it was made.</summary>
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
