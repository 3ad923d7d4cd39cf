using VelModule.Revertix;

namespace Custom;

/// <summary>An edit of the board, whatever it does there: the tiles that it has changed are remembered as they were.</summary>
/// <param name="memory">Remembers the board as it is now.</param>
/// <param name="edit">Done the first time; later its outcome is brought back.</param>
internal sealed class BoardEdit(BoardMemory memory, Action edit) : ICommand
{
    private List<TileChange> _changes = [];
    private bool _wasDone;

    public bool HasChanged => _changes.Count > 0;

    public void Redo()
    {
        var step = _wasDone ? () => memory.Restore(_changes, change => change.After) : edit;
        _wasDone = true;
        _changes = ChangesOf(step); // anew each time: others may have come between
    }

    public void Undo() => ChangesOf(() => memory.Restore(_changes, change => change.Before));

    /// <summary>Something that belongs to it comes later.</summary>
    public void GoOn(Action more)
    {
        var changes = ChangesOf(more).ToDictionary(change => change.Tile);
        _changes = [.. _changes.Select(old => changes.Remove(old.Tile, out var change) ? old with { After = change.After } : old), .. changes.Values];
    }

    private List<TileChange> ChangesOf(Action step)
    {
        memory.TakeChanges();
        step();
        return memory.TakeChanges();
    }
}
