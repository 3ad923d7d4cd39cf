namespace Dovudaz;

public static class SameMatchTraverseUtility
{
    /// <summary>Adds the tile and all that hang together with it by their colour, in the order in which they are reached.</summary>
    public static void TraverseColorConnectedTilesRecursive(Tile pivotTile, ICollection<Tile> colorConnected)
    {
        var color = pivotTile.Piece?.GetColor() ?? ColorIndex.NONE;
        if (!pivotTile.Visible || pivotTile.Piece?.CanMatch() != true || (pivotTile.Entities.Nature & Nature.PreventMatch) != 0
            || color == ColorIndex.NONE || color == ColorIndex.NO_COLOR || colorConnected.Contains(pivotTile))
            return;

        colorConnected.Add(pivotTile);
        foreach (var neighbour in pivotTile.AdjacentTiles)
        {
            if (neighbour.Piece?.GetColor() == color) TraverseColorConnectedTilesRecursive(neighbour, colorConnected);
        }
    }
}
