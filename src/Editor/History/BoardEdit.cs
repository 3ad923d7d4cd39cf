using VelModule.Revertix;

namespace Custom;

/// <summary>Edit of the board that can be undone. Keeps the changed tiles as they were before and after.</summary>
/// <param name="memory">Finds the tiles that the edit has changed.</param>
/// <param name="edit">Changes the board. Runs only once; a redo restores the tiles that it has changed.</param>
internal sealed class BoardEdit(BoardMemory memory, Action edit) : ICommand
{
    private List<TileChange> _changes = [];
    private bool _wasDone;

    public bool HasChanged => _changes.Count > 0;

    public void Redo()
    {
        var step = _wasDone ? () => memory.Restore(_changes, change => change.After) : edit;
        _wasDone = true;
        _changes = ChangesOf(step); // records the changes again, because the tiles may have had a different state the last time
    }

    public void Undo() => ChangesOf(() => memory.Restore(_changes, change => change.Before));

    /// <summary>Makes another change and adds it to this edit, so that both are undone together.</summary>
    public void Extend(Action laterEdit)
    {
        var changes = ChangesOf(laterEdit).ToDictionary(change => change.Tile);
        _changes = [.. _changes.Select(old => changes.Remove(old.Tile, out var change) ? old with { After = change.After } : old), .. changes.Values];
    }

    private List<TileChange> ChangesOf(Action step)
    {
        memory.TakeChanges();
        step();
        return memory.TakeChanges();
    }
}
