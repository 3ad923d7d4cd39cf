namespace Dovudaz;

/// <summary>How far it is from every tile to where treasures are collected, with nothing in the way.</summary>
internal sealed class TreasureWays
{
    private const int StepsPerSwap = 3; // a fall comes by itself, a swap takes a match

    private readonly int[] _steps;

    public TreasureWays(PlayGameController board)
    {
        _steps = new int[board.Tiles.Count];
        Array.Fill(_steps, board.Tiles.Count * StepsPerSwap); // no way at all
        PriorityQueue<Tile, int> reached = new();
        foreach (var goal in board.PlayingTiles.Where(tile => tile.HasEntity(EntityIndex.TREASURE_GOAL))) Reach(goal, 0);
        while (reached.TryDequeue(out var tile, out var steps))
        {
            foreach (var above in tile.GravityRiseDirectionTiles)
                if (!WallChecker.HasWall(above, tile)) Reach(above, steps + 1);
            foreach (var neighbour in tile.AdjacentTiles)
                if (tile.Visible && neighbour.Visible && !WallChecker.HasWall(neighbour, tile)) Reach(neighbour, steps + StepsPerSwap);
        }

        void Reach(Tile tile, int steps)
        {
            if (steps >= _steps[tile.Index]) return;
            _steps[tile.Index] = steps;
            reached.Enqueue(tile, steps);
        }
    }

    /// <summary>By how many steps a move has brought treasures nearer. What has only just come to light is left out.</summary>
    public int Progress(PlayGameController before, PlayGameController after)
    {
        var ways = WaysOn(before);
        return ways.Sum() - WaysOn(after).Order().Take(ways.Count).Sum();
    }

    private List<int> WaysOn(PlayGameController board) =>
        [.. board.PlayingTiles.Where(tile => tile.HasEntity(EntityIndex.TREASURE_PIECE)).Select(tile => _steps[tile.Index])];
}
