using Dovudaz.BaseSerializer;

namespace Custom;

/// <summary>A tile before and after an edit.</summary>
/// <param name="Tile">Its index: another size of the board makes all tiles anew.</param>
internal sealed record TileChange(int Tile, TileData Before, TileData After);

/// <summary>Knows what each tile was like when it was last asked, and so what an edit has changed.</summary>
internal sealed class BoardMemory(EditGameController board)
{
    private TileData[] _known = [.. board.Tiles.Select(LevelConverter.Save)];

    /// <summary>Another board lies there.</summary>
    public void Learn() => _known = [.. board.Tiles.Select(LevelConverter.Save)];

    public List<TileChange> TakeChanges()
    {
        List<TileChange> changes = [];
        foreach (var tile in board.TakeChangedTiles())
        {
            var now = LevelConverter.Save(tile);
            changes.Add(new(tile.Index, _known[tile.Index], now));
            _known[tile.Index] = now;
        }

        return changes;
    }

    /// <summary>Makes those tiles what they were before, or after.</summary>
    public void Restore(IEnumerable<TileChange> changes, Func<TileChange, TileData> state) =>
        board.Restore([.. changes.Select(change => (board.Tiles[change.Tile], state(change)))]);
}
