using Dovudaz.BaseSerializer;

namespace Custom;

/// <summary>A tile before and after an edit.</summary>
internal sealed record TileChange(Tile Tile, TileData Before, TileData After);

/// <summary>Knows what each tile was like when it was last asked, and so what an edit has changed.</summary>
internal sealed class BoardMemory(EditGameController board)
{
    private readonly TileData[] _known = [.. board.Tiles.Select(LevelConverter.Save)];

    public List<TileChange> TakeChanges()
    {
        List<TileChange> changes = [];
        foreach (var tile in board.TakeChangedTiles())
        {
            var now = LevelConverter.Save(tile);
            changes.Add(new(tile, _known[tile.Index], now));
            _known[tile.Index] = now;
        }

        return changes;
    }

    /// <summary>Makes those tiles what they were before, or after.</summary>
    public void Restore(IEnumerable<TileChange> changes, Func<TileChange, TileData> state) =>
        board.Restore([.. changes.Select(change => (change.Tile, state(change)))]);
}
