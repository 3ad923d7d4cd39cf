namespace Coppermere.Playthrough;

/// <summary>The fruits on the board, recognized by their colors in a screenshot.</summary>
/// <param name="screenshot">Taken while nothing on the board moves.</param>
internal sealed class Board(Screenshot screenshot, int columns, int rows)
{
    private const int CellWidth = 76;
    private const int CellHeight = 84;
    private const int MiddleX = 360;
    private const int MiddleY = 644;
    private const int SampleRadius = 18; // half the width of the sampled square, in pixels
    private const int Unknown = -1;

    // Hues of the fruits in degrees: strawberry, orange, lemon, pear, blueberry, grapes.
    private static readonly int[] Hues = [355, 24, 46, 97, 208, 272];

    private readonly int[] _fruits =
        [.. Enumerable.Range(0, columns * rows).Select(cell => FruitAt(screenshot, PositionOf(cell % columns, cell / columns, columns, rows)))];

    /// <summary>Returns the best swap of two neighbors, as two points of the canvas, or null if there is none.</summary>
    /// <param name="goalHues">Hues of the fruits in the level's goals.</param>
    public ((int X, int Y) From, (int X, int Y) To)? FindMove(params int[] goalHues)
    {
        var best = (Value: 0, From: 0, To: 0);
        for (var cell = 0; cell < _fruits.Length; cell++)
        {
            if (cell % columns < columns - 1) Try(cell, cell + 1);
            if (cell / columns < rows - 1) Try(cell, cell + columns);
        }

        return best.Value == 0 ? null : (PositionOf(best.From), PositionOf(best.To));

        void Try(int from, int to)
        {
            if (_fruits[from] == _fruits[to] || _fruits[from] == Unknown || _fruits[to] == Unknown) return;
            (_fruits[from], _fruits[to]) = (_fruits[to], _fruits[from]);
            var value = Value(from) + Value(to);
            (_fruits[from], _fruits[to]) = (_fruits[to], _fruits[from]);
            if (value > best.Value) best = (value, from, to);
        }

        int Value(int cell)
        {
            var matched = Math.Max(LineLength(cell, 1, 0), LineLength(cell, 0, 1));
            return matched < 3 ? 0 : matched * (goalHues.Contains(Hues[_fruits[cell]]) ? 3 : 1);
        }
    }

    private int LineLength(int cell, int right, int down) => 1 + CountEqual(cell, right, down) + CountEqual(cell, -right, -down);

    private int CountEqual(int cell, int right, int down)
    {
        var count = 0;
        for (var (x, y) = (cell % columns + right, cell / columns + down);
            x >= 0 && x < columns && y >= 0 && y < rows && _fruits[y * columns + x] == _fruits[cell];
            x += right, y += down) count++;
        return count;
    }

    private (int X, int Y) PositionOf(int cell) => PositionOf(cell % columns, cell / columns, columns, rows);

    private static (int X, int Y) PositionOf(int column, int row, int columns, int rows) =>
        (MiddleX + (2 * column + 1 - columns) * CellWidth / 2, MiddleY + (2 * row + 1 - rows) * CellHeight / 2);

    // Returns the fruit whose hue more than half of the sampled pixels have, or Unknown. Gray pixels, such as highlights, are ignored.
    private static int FruitAt(Screenshot screenshot, (int X, int Y) middle)
    {
        var votes = new int[Hues.Length];
        for (var y = middle.Y - SampleRadius; y <= middle.Y + SampleRadius; y += 2)
        {
            for (var x = middle.X - SampleRadius; x <= middle.X + SampleRadius; x += 2)
                if (screenshot.HueAt(x, y) is { } hue) votes[Nearest(hue)]++;
        }

        var most = Array.IndexOf(votes, votes.Max());
        return votes[most] * 2 > votes.Sum() && votes.Sum() > 100 ? most : Unknown;
    }

    private static int Nearest(int hue)
    {
        var distances = Array.ConvertAll(Hues, other => Math.Min(Math.Abs(hue - other), 360 - Math.Abs(hue - other)));
        return Array.IndexOf(distances, distances.Min());
    }
}
