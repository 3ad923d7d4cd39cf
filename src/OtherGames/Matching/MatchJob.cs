namespace Dovudaz;

/// <summary>A swap that may lead to a match.</summary>
/// <param name="Color">Color of the piece that moves.</param>
/// <param name="TargetIndex">Tile that the piece comes from.</param>
/// <param name="AdjacentIndex">Tile that the piece moves to, where the match would be.</param>
public readonly record struct JobMatchInteraction(ColorIndex Color, int TargetIndex, int AdjacentIndex);

/// <summary>Quick check of which swaps may lead to a match. Several threads can use the same instance.</summary>
public sealed class MatchJob(BitBoard board, int width, JobMatchInteraction[] moves)
{
    private readonly bool[] _isMove = new bool[moves.Length];

    public bool IsMove(int index) => _isMove[index];

    /// <summary>Checks one swap. Every match needs two neighbors of the same color, or one neighbor and the tile behind it.</summary>
    public void Execute(int index)
    {
        var move = moves[index];
        var (row, column) = Math.DivRem(move.AdjacentIndex, width);
        var (oldRow, oldColumn) = Math.DivRem(move.TargetIndex, width);
        var neighbors = 0;
        _isMove[index] = !move.Color.IsReal || MayMatch(-1, 0) || MayMatch(1, 0) || MayMatch(0, 1) || MayMatch(0, -1);

        bool MayMatch(int x, int y) => HasColor(column + x, row + y) && (++neighbors > 1 || HasColor(column + 2 * x, row + 2 * y));

        // Whether the tile would have the moved piece's color after the swap.
        bool HasColor(int x, int y) => (x, y) == (oldColumn, oldRow) ? board.IsSet(move.Color, column, row) : board.IsSet(move.Color, x, y);
    }
}
