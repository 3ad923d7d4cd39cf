namespace Dovudaz;

/// <summary>A swap that may make a match.</summary>
/// <param name="Color">Of the piece that moves.</param>
/// <param name="TargetIndex">The tile from which it comes.</param>
/// <param name="AdjacentIndex">The tile to which it goes, where the match would be.</param>
public readonly record struct JobMatchInteraction(ColorIndex Color, int TargetIndex, int AdjacentIndex);

/// <summary>Tells of one swap after another whether it is worth a closer look. Workers share it.</summary>
public sealed class MatchJob(BitBoard board, int width, JobMatchInteraction[] moves)
{
    private readonly bool[] _isMove = new bool[moves.Length];

    public bool IsMove(int index) => _isMove[index];

    /// <summary>Every shape takes two neighbours of the colour, or one and the next behind it.</summary>
    public void Execute(int index)
    {
        var move = moves[index];
        var ((row, column), (oldRow, oldColumn)) = (Math.DivRem(move.AdjacentIndex, width), Math.DivRem(move.TargetIndex, width));
        var neighbours = 0;
        _isMove[index] = !move.Color.IsReal || Leads(-1, 0) || Leads(1, 0) || Leads(0, 1) || Leads(0, -1);

        bool Leads(int x, int y) => Holds(column + x, row + y) && (++neighbours > 1 || Holds(column + 2 * x, row + 2 * y));

        // The two pieces have changed places.
        bool Holds(int x, int y) => (x, y) == (oldColumn, oldRow) ? board.IsSet(move.Color, column, row) : board.IsSet(move.Color, x, y);
    }
}
