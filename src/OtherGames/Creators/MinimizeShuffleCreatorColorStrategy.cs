namespace Dovudaz;

/// <summary>Color strategy that avoids shuffles. If the board has no possible move, a new piece gets a color that creates one.</summary>
public class MinimizeShuffleCreatorColorStrategy : ICreatorColorStrategy
{
    public virtual ColorIndex CalculateRandomColor(IPlayGameController controller, Tile parentTile, Tile dropToTile)
    {
        if (InteractionHelper.IsInteractable(controller, controller.CreateCurrentCameraBoardArea())
            || FindDropEnd(parentTile, []) is not { } end)
            return controller.CalculateRandomColor();

        using var copy = controller.Clone();
        var color = CalculateMakeActionColor(copy, end.Index);
        if (color != ColorIndex.NONE) return color;

        return end.AdjacentTiles.ToList().Find(tile => tile.Piece is NormalPiece)?.GetColor() ?? controller.CalculateRandomColor();
    }

    /// <summary>Returns a color with which a piece on this tile matches, at once or after one swap; NONE if there is none.</summary>
    protected virtual ColorIndex CalculateMakeActionColor(IPlayGameController clonedManager, int dropEndTileIndex)
    {
        var tile = clonedManager.Tiles[dropEndTileIndex];
        if (clonedManager.CreateEntity(EntityIndex.NORMAL_PIECE) is not NormalPiece piece) return ColorIndex.NONE;

        tile.SetEntitySilently(piece, ignoreDestroyMission: true, ignoreEffect: true);
        foreach (var (color, _) in ColorCalculator.ColorsOf(ColorCalculator.SettingOf(clonedManager)).Shuffle(clonedManager.Random))
        {
            piece.Color = color;
            if (InteractionHelper.HasMatch(clonedManager, tile) || MatchesAfterSwap(clonedManager, tile)) return piece.Color;
        }

        return ColorIndex.NONE;
    }

    private static bool MatchesAfterSwap(IPlayGameController copy, Tile tile)
    {
        foreach (var neighbor in tile.AdjacentTiles)
        {
            if (!InteractionHelper.CanSwap(copy, tile, neighbor)) continue;

            InteractionHelper.SwapMovableEntity(tile, neighbor);
            var matches = InteractionHelper.HasMatch(copy, tile) || InteractionHelper.HasMatch(copy, neighbor);
            InteractionHelper.SwapMovableEntity(tile, neighbor);
            if (matches) return true;
        }

        return false;
    }

    /// <summary>Finds the tile to which a new piece can fall. Searches depth first, and also through invisible tiles.</summary>
    private static Tile? FindDropEnd(Tile tile, HashSet<Tile> visited)
    {
        if (!visited.Add(tile) || (tile.Visible && !tile.CanPlacePiece())) return null;

        foreach (var below in tile.DropDirectionTiles)
        {
            if (FindDropEnd(below, visited) is { } end) return end;
        }

        return tile.CanPlacePiece() ? tile : null;
    }
}
