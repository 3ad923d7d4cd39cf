namespace Dovudaz;

/// <summary>On a board without a move, gives new pieces a colour that makes one. It is tried on a copy.</summary>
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

    /// <summary>The colour with which a piece there matches, at once or after one swap; none: NONE.</summary>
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
        foreach (var neighbour in tile.AdjacentTiles)
        {
            if (!InteractionHelper.CanSwap(copy, tile, neighbour)) continue;

            InteractionHelper.SwapMovableEntity(tile, neighbour);
            var matches = InteractionHelper.HasMatch(copy, tile) || InteractionHelper.HasMatch(copy, neighbour);
            InteractionHelper.SwapMovableEntity(tile, neighbour);
            if (matches) return true;
        }

        return false;
    }

    /// <summary>Depth first along the drop directions; tiles off the field are passed through.</summary>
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
