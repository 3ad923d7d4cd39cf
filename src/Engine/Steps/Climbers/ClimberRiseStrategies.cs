namespace Dovudaz;

/// <summary>Every climber changes places with what lies above it. The ways to rise differ in what they climb past.</summary>
public abstract class ClimberRiseStrategy : IClimberRiseStrategy
{
    public List<Task> RiseClimbers(IPlayGameController controller, List<Tile> startTiles)
    {
        List<Task> rises = [];
        HashSet<Entity> risen = []; // columns may join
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

/// <summary>Goes only to the very next tile.</summary>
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

/// <summary>Past everything that pieces fall through, to the nearest tile beyond.</summary>
public sealed class ClimberRisePassThroughStrategy : ClimberRiseStrategy
{
    protected override Tile? FindTarget(Tile tile)
    {
        List<Tile> way = [tile];
        for (var i = 0; i < way.Count; i++)
        {
            foreach (var above in way[i].RiseDirectionTiles)
            {
                if (way.Contains(above)) continue;
                if (above.CanPassThrough()) way.Add(above);
                else if (above.CanMove()) return above;
            }
        }

        return null;
    }
}
