namespace Dovudaz;

/// <summary>Removes climbers at the top of their column. If other climbers follow, a normal piece takes the place.</summary>
public sealed class ClimberTopRandomNormalStrategy : IClimberHandleTopStrategy
{
    public void HandleTopClimbers(IPlayGameController controller)
    {
        foreach (var tile in controller.Tiles)
        {
            if (!tile.HasMovableClimber() || !IsAtEnd(tile)) continue;

            if (tile.DropDirectionTilesInARow.Exists(ClimberTile.HasMovableClimber)
                && controller.CreateEntity<NormalPiece>(EntityIndex.NORMAL_PIECE) is { } piece)
            {
                piece.Color = controller.CalculateRandomColor();
                tile.SetEntity(piece, ignoreDestroyMission: true);
            }
            else
            {
                tile.DestroyEntity(tile.Piece, ignoreDestroyMission: true);
            }
        }
    }

    /// <summary>True if there are only creators and pass-through tiles above.</summary>
    private static bool IsAtEnd(Tile tile)
    {
        List<Tile> path = [tile];
        for (var i = 0; i < path.Count; i++)
        {
            foreach (var above in path[i].RiseDirectionTiles)
            {
                if (above.HasCreator() || path.Contains(above)) continue;
                if (!above.CanPassThrough()) return false;

                path.Add(above);
            }
        }

        return true;
    }
}
