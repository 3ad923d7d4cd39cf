using Dovudaz.BaseSerializer;

namespace Custom;

/// <summary>A tile before and after an edit.</summary>
/// <param name="Tile">Index of the tile, because all tiles are replaced when the board is resized.</param>
internal sealed record TileChange(int Tile, TileData Before, TileData After);

/// <summary>Remembers the last known state of each tile, to find the tiles that an edit has changed.</summary>
internal sealed class BoardMemory(EditGameController board)
{
    private TileData[] _known = [.. board.Tiles.Select(LevelConverter.Save)];

    /// <summary>Reads all tiles again after another level was loaded.</summary>
    public void ReadAllTiles() => _known = [.. board.Tiles.Select(LevelConverter.Save)];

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

    /// <summary>Restores tiles to their state before or after an edit.</summary>
    public void Restore(IEnumerable<TileChange> changes, Func<TileChange, TileData> state) =>
        board.Restore([.. changes.Select(change => (board.Tiles[change.Tile], state(change)))]);
}
