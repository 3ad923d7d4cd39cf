namespace Dovudaz;

/// <summary>A swap that may lead to a match.</summary>
/// <param name="Color">Color of the piece that moves.</param>
/// <param name="TargetIndex">Tile that the piece comes from.</param>
/// <param name="AdjacentIndex">Tile that the piece moves to, where the match would be.</param>
public readonly record struct JobMatchInteraction(ColorIndex Color, int TargetIndex, int AdjacentIndex);

/// <summary>Checks which swaps are worth a closer look. Several threads share one instance.</summary>
public sealed class MatchJob(BitBoard board, int width, JobMatchInteraction[] moves)
{
    private readonly bool[] _isMove = new bool[moves.Length];

    public bool IsMove(int index) => _isMove[index];

    /// <summary>Every match needs two neighbors of the same color, or one neighbor and the tile behind it.</summary>
    public void Execute(int index)
    {
        var move = moves[index];
        var ((row, column), (oldRow, oldColumn)) = (Math.DivRem(move.AdjacentIndex, width), Math.DivRem(move.TargetIndex, width));
        var neighbors = 0;
        _isMove[index] = !move.Color.IsReal || Leads(-1, 0) || Leads(1, 0) || Leads(0, 1) || Leads(0, -1);

        bool Leads(int x, int y) => Holds(column + x, row + y) && (++neighbors > 1 || Holds(column + 2 * x, row + 2 * y));

        // Looks at the board as it is after the swap.
        bool Holds(int x, int y) => (x, y) == (oldColumn, oldRow) ? board.IsSet(move.Color, column, row) : board.IsSet(move.Color, x, y);
    }
}
