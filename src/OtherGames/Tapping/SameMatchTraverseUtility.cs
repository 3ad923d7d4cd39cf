namespace Dovudaz;

public static class SameMatchTraverseUtility
{
    /// <summary>Adds the tile and all tiles connected to it by color, in the order in which they are found.</summary>
    public static void TraverseColorConnectedTilesRecursive(Tile pivotTile, ICollection<Tile> colorConnected)
    {
        var color = pivotTile.Piece?.GetColor() ?? ColorIndex.NONE;
        if (!pivotTile.Visible || pivotTile.Piece?.CanMatch() != true || (pivotTile.Entities.Rules & EntityRules.PreventMatch) != 0
            || color == ColorIndex.NONE || color == ColorIndex.NO_COLOR || colorConnected.Contains(pivotTile))
            return;

        colorConnected.Add(pivotTile);
        foreach (var neighbor in pivotTile.AdjacentTiles)
        {
            if (neighbor.Piece?.GetColor() == color) TraverseColorConnectedTilesRecursive(neighbor, colorConnected);
        }
    }
}
