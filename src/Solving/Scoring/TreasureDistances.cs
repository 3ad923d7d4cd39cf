namespace Dovudaz;

/// <summary>Distance of each tile from the nearest treasure goal on an empty board.</summary>
internal sealed class TreasureDistances
{
    private const int StepsPerSwap = 3; // a swap counts as three steps, because it needs a match, while a piece falls by itself

    private readonly int[] _steps;

    public TreasureDistances(PlayGameController board)
    {
        _steps = new int[board.Tiles.Count];
        Array.Fill(_steps, board.Tiles.Count * StepsPerSwap); // tiles from which no goal can be reached keep this distance
        PriorityQueue<Tile, int> reached = new();
        foreach (var goal in board.PlayingTiles.Where(tile => tile.HasEntity(EntityIndex.TREASURE_GOAL))) Reach(goal, 0);
        while (reached.TryDequeue(out var tile, out var steps))
        {
            foreach (var above in tile.GravityRiseDirectionTiles)
                if (!WallChecker.HasWall(above, tile)) Reach(above, steps + 1);
            foreach (var neighbor in tile.AdjacentTiles)
                if (tile.Visible && neighbor.Visible && !WallChecker.HasWall(neighbor, tile)) Reach(neighbor, steps + StepsPerSwap);
        }

        void Reach(Tile tile, int steps)
        {
            if (steps >= _steps[tile.Index]) return;
            _steps[tile.Index] = steps;
            reached.Enqueue(tile, steps);
        }
    }

    /// <summary>Returns by how many steps a move has brought treasures closer to their goals. Treasures that have only just appeared don't count.</summary>
    public int Progress(PlayGameController before, PlayGameController after)
    {
        var distances = DistancesOn(before);
        return distances.Sum() - DistancesOn(after).Order().Take(distances.Count).Sum();
    }

    private List<int> DistancesOn(PlayGameController board) =>
        [.. board.PlayingTiles.Where(tile => tile.HasEntity(EntityIndex.TREASURE_PIECE)).Select(tile => _steps[tile.Index])];
}
