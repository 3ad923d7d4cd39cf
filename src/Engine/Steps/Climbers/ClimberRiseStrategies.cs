namespace Dovudaz;

/// <summary>Swaps every climber with the contents of a tile above. Subclasses choose the tile.</summary>
public abstract class ClimberRiseStrategy : IClimberRiseStrategy
{
    public List<Task> RiseClimbers(IPlayGameController controller, List<Tile> startTiles)
    {
        List<Task> rises = [];
        HashSet<Entity> risen = []; // climbers that have already risen, because columns can share tiles
        foreach (var start in startTiles)
        {
            foreach (var tile in start.DropDirectionTilesInARow.Prepend(start))
            {
                if (!tile.HasMovableClimber() || risen.Contains(tile.Piece!) || FindTarget(tile) is not { } target) continue;
                if (WallChecker.HasWall(tile, target) || !RectChecker.HasSpace(controller, target, tile)) continue;
                if (!InteractionHelper.CanExchange(tile, target)) continue;

                risen.Add(tile.Piece!);
                rises.Add(InteractionHelper.SwapAsync(controller, tile, target, SwapReason.CLIMBER));
            }
        }

        return rises;
    }

    protected abstract Tile? FindTarget(Tile tile);
}

/// <summary>Climbers move only to the tile directly above.</summary>
public sealed class ClimberRiseImpassableWallStrategy : ClimberRiseStrategy
{
    protected override Tile? FindTarget(Tile tile)
    {
        foreach (var above in tile.RiseDirectionTiles)
        {
            if (above.CanMove()) return above;
        }

        return null;
    }
}

/// <summary>Climbers skip tiles that pieces fall through and move to the nearest tile beyond.</summary>
public sealed class ClimberRisePassThroughStrategy : ClimberRiseStrategy
{
    protected override Tile? FindTarget(Tile tile)
    {
        List<Tile> path = [tile];
        for (var i = 0; i < path.Count; i++)
        {
            foreach (var above in path[i].RiseDirectionTiles)
            {
                if (path.Contains(above)) continue;
                if (above.CanPassThrough()) path.Add(above);
                else if (above.CanMove()) return above;
            }
        }

        return null;
    }
}
