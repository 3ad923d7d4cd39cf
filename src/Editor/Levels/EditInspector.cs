using Custom;
using Dovudaz.BaseSerializer;
using VelModule.Revertix;

namespace Dovudaz.View;

/// <summary>The level that is being edited: its board, and the way back to all that it was.</summary>
public sealed class EditInspector
{
    private readonly BoardMemory _memory;
    private BoardEdit? _lastEdit;

    /// <param name="board">Nothing lies on it as yet.</param>
    public EditInspector(EditGameController board) => (EditGameController, _memory) = (board, new(board));

    /// <summary>Another level lies on the board, or the same one anew: whatever belonged to the former tiles is void.</summary>
    public event Action? OnLoadLevel;

    /// <summary>Something has been edited, saved, taken back or loaded.</summary>
    public event Action? Changed;

    public EditGameController EditGameController { get; }

    /// <summary>It has been edited since it was opened or saved.</summary>
    public bool Modified
    {
        get;
        set
        {
            field = value;
            if (value) EditGameController.Recount();
            SendChanged();
        }
    }

    /// <summary>How often something was taken back, or done again.</summary>
    public int Steps { get; private set; }

    /// <summary>Something has changed that belongs to the level and isn't in it.</summary>
    public void SendChanged() => Changed?.Invoke();

    /// <summary>The one way to change what lies on the board: it can be taken back. What changes nothing isn't remembered.</summary>
    public void Edit(Action edit)
    {
        var command = new BoardEdit(_memory, edit);
        command.Redo();
        _lastEdit = command.HasChanged ? command : null;
        if (!command.HasChanged) return;
        RevertixHelper.Remember(command);
        Modified = true;
    }

    /// <summary>Goes on with the last edit: both are taken back together.</summary>
    public void GoOn(Action more)
    {
        if (_lastEdit is null)
        {
            Edit(more);
            return;
        }

        _lastEdit.GoOn(more);
        Modified = true;
    }

    public void Undo()
    {
        if (RevertixHelper.DoStack.Count == 0) return;
        _lastEdit = null;
        RevertixHelper.Undo();
        Steps++;
        Modified = true;
    }

    public void Redo()
    {
        if (RevertixHelper.UndoStack.Count == 0) return;
        _lastEdit = null;
        RevertixHelper.Redo();
        Steps++;
        Modified = true;
    }

    /// <summary>Opens a level in place of the one that is there. What was done to that one can't be taken back any more.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public void Show(LevelData level)
    {
        Lay(level);
        RevertixHelper.Reset();
    }

    /// <summary>One row or column more or less.</summary>
    /// <exception cref="InvalidDataException">The board can't have that size, and stays as it is.</exception>
    public void Resize(LevelUtility.ResizeOption option) => Resize(board => LevelUtility.Resize(option, board));

    /// <summary>The upper left corner stays where it is.</summary>
    /// <inheritdoc cref="Resize(LevelUtility.ResizeOption)"/>
    public void Resize(int newWidth, int newHeight)
    {
        if ((newWidth, newHeight) == (EditGameController.Width, EditGameController.Height)) return;
        Resize(board => LevelUtility.Resize(newWidth, newHeight, board));
    }

    private void Resize(Func<EditGameController, EditGameController> resize)
    {
        RevertixHelper.Do(new BoardResize(EditGameController, _memory, resize, Lay));
        Modified = true;
    }

    private void Lay(LevelData level)
    {
        LevelConverter.Load(level, new EditGameController(EditGameController.Initializer)); // a damaged one would leave the board empty
        LevelConverter.Load(level, EditGameController);
        _memory.Learn();
        _lastEdit = null;
        OnLoadLevel?.Invoke();
    }
}
