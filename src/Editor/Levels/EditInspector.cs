using Custom;
using Dovudaz.BaseSerializer;
using VelModule.Revertix;

namespace Dovudaz.View;

/// <summary>The level in the editor: its board and its undo history.</summary>
public sealed class EditInspector
{
    private readonly BoardMemory _memory;
    private BoardEdit? _lastEdit;

    /// <param name="board">An empty board.</param>
    public EditInspector(EditGameController board) => (EditGameController, _memory) = (board, new(board));

    /// <summary>Raised when a level was loaded, even if it is the same one. The board has new tiles; references to the old ones are invalid.</summary>
    public event Action? OnLoadLevel;

    /// <summary>Raised when the level was edited, saved or loaded, and after undo and redo.</summary>
    public event Action? Changed;

    public EditGameController EditGameController { get; }

    /// <summary>The level has been edited since it was opened or saved.</summary>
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

    /// <summary>Number of times that undo or redo was used.</summary>
    public int Steps { get; private set; }

    /// <summary>Raises <see cref="Changed"/>. Also called for data outside the level, such as its folder or the table of difficulties.</summary>
    public void SendChanged() => Changed?.Invoke();

    /// <summary>
    /// Changes tiles of the board and adds the change to the undo history. All edits of tiles must go through this method. Edits
    /// without effect aren't added.
    /// </summary>
    public void Edit(Action edit)
    {
        var command = new BoardEdit(_memory, edit);
        command.Redo();
        _lastEdit = command.HasChanged ? command : null;
        if (!command.HasChanged) return;
        RevertixHelper.Remember(command);
        Modified = true;
    }

    /// <summary>Makes another change and adds it to the last edit, so that both are undone together.</summary>
    public void ExtendLastEdit(Action edit)
    {
        if (_lastEdit is null)
        {
            Edit(edit);
            return;
        }

        _lastEdit.Extend(edit);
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

    /// <summary>Opens another level and clears the undo history.</summary>
    /// <exception cref="InvalidDataException">The level is damaged.</exception>
    public void Show(LevelData level)
    {
        Load(level);
        RevertixHelper.Reset();
    }

    /// <summary>Adds or removes a row or column.</summary>
    /// <exception cref="InvalidDataException">The board can't have this size, and isn't changed.</exception>
    public void Resize(LevelUtility.ResizeOption option) => Resize(board => LevelUtility.Resize(option, board));

    /// <summary>Resizes the board. The upper left corner stays in its place.</summary>
    /// <inheritdoc cref="Resize(LevelUtility.ResizeOption)"/>
    public void Resize(int newWidth, int newHeight)
    {
        if ((newWidth, newHeight) == (EditGameController.Width, EditGameController.Height)) return;
        Resize(board => LevelUtility.Resize(newWidth, newHeight, board));
    }

    private void Resize(Func<EditGameController, EditGameController> resize)
    {
        RevertixHelper.Do(new BoardResize(EditGameController, _memory, resize, Load));
        Modified = true;
    }

    private void Load(LevelData level)
    {
        // loads the level onto another board first: if it is damaged, this throws before the current board is cleared
        LevelConverter.Load(level, new EditGameController(EditGameController.Initializer));
        LevelConverter.Load(level, EditGameController);
        _memory.ReadAllTiles();
        _lastEdit = null;
        OnLoadLevel?.Invoke();
    }
}
