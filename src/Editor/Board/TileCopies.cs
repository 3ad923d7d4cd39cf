using Dovudaz.BaseSerializer;

namespace Custom;

/// <summary>Copied tiles with their entities, to be pasted on a board.</summary>
internal sealed class TileCopies
{
    // X and Y are relative to the anchor. If IsCovered is true, a large piece is on the tile; only its lower left tile stores it.
    private readonly (int X, int Y, TileData Tile, bool IsCovered)[] _copies;

    /// <param name="tiles">Tiles to copy.</param>
    /// <param name="anchor">Tile from which the positions of the others are measured.</param>
    public TileCopies(IEnumerable<Tile> tiles, Tile anchor) =>
        _copies = [.. tiles.Select(tile => (tile.X - anchor.X, tile.Y - anchor.Y, LevelConverter.Save(tile), tile.Piece is IRect))];

    /// <summary>
    /// Pastes the tiles that are inside the board. Large pieces are placed last. If one has no room, or if only a part of it
    /// was copied, its tiles get fruits.
    /// </summary>
    public void Paste(EditGameController board, Tile anchor)
    {
        (Tile Tile, TileData Copy, bool IsCovered)[] places =
        [
            .. from copy in _copies
            let tile = board.GetTile(anchor.X + copy.X, anchor.Y + copy.Y)
            where tile is not null
            select (tile, copy.Tile, copy.IsCovered),
        ];
        foreach (var (tile, _, _) in places)
            foreach (var large in tile.Entities.ToArray().Where(entity => entity is IRect)) large.UndoApply(board, tile);
        board.Restore([.. places.Select(place => (place.Tile, WithoutLarge(place.Copy)))]);
        foreach (var (tile, copy, _) in places)
            foreach (var large in copy.Entities!.Where(entity => entity is IRect)) large!.Apply(board, tile);
        foreach (var (tile, _, isCovered) in places)
            if (isCovered && tile.Piece is null) tile.ValidatePiece(Layer.PIECE);
    }

    private static TileData WithoutLarge(TileData tile) => new()
    {
        Visible = tile.Visible,
        CanPassThroughPiece = tile.CanPassThroughPiece,
        DropDirections = tile.DropDirections,
        Entities = tile.Entities!.FindAll(entity => entity is not IRect),
    };
}
