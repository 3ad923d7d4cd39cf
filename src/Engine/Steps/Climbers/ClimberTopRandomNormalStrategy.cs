namespace Dovudaz;

/// <summary>
/// A climber at the end of its column leaves the board. While others climb behind it, a normal piece takes its place.
/// </summary>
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

    /// <summary>Above it are only creators and tiles that pieces pass through.</summary>
    private static bool IsAtEnd(Tile tile)
    {
        List<Tile> way = [tile];
        for (var i = 0; i < way.Count; i++)
        {
            foreach (var above in way[i].RiseDirectionTiles)
            {
                if (above.HasCreator() || way.Contains(above)) continue;
                if (!above.CanPassThrough()) return false;

                way.Add(above);
            }
        }

        return true;
    }
}
