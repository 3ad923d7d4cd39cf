namespace Dovudaz;

/// <summary>
/// Fast search for moves on large boards. All processor cores look for swaps that may match, and then only these are checked in
/// detail. Finds the same moves as the base class, in the same order.
/// </summary>
public class Match3InteractionStrategyToJob : Match3InteractionStrategy
{
    protected override IEnumerable<IInteraction> GenerateMatchInteractions(IPlayGameController controller, BoardArea? boardArea)
    {
        var pairs = SwappablePairs(controller, boardArea).ToArray();
        MatchJob job = new(
            CreateBitBoard(controller), controller.Width,
            [.. pairs.SelectMany(pair => new[] { Move(pair.Tile, pair.Neighbor), Move(pair.Neighbor, pair.Tile) })]);
        Parallel.For(0, 2 * pairs.Length, job.Execute);
        for (var i = 0; i < pairs.Length; i++)
        {
            if (!job.IsMove(2 * i) && !job.IsMove(2 * i + 1)) continue;
            foreach (var match in GenerateMatchInteractionData(controller, pairs[i].Tile, pairs[i].Neighbor)) yield return match;
        }

        static JobMatchInteraction Move(Tile from, Tile to) => new(from.Piece?.GetColor() ?? ColorIndex.NONE, from.Index, to.Index);
    }

    private static BitBoard CreateBitBoard(IPlayGameController controller)
    {
        BitBoard board = new(controller.Height);
        foreach (var tile in controller.Tiles)
        {
            if (tile.Piece?.GetColor() is { IsReal: true } color) board.SetBits(color, tile.X, tile.Y);
        }

        return board;
    }
}
