using System.Text;
using Coppermere.OldToolkit;

namespace TWCommon;

/// <summary>Finds connected regions in a grid, and their outlines. Y grows upwards.</summary>
public static partial class TWTool
{
    private const int MaxLabels = byte.MaxValue;

    /// <summary>Creates a grid with <paramref name="posVal"/> in the cells of the blocks and <paramref name="negVal"/> in all others.</summary>
    public static byte[,] CreateBitMapFromBlocks(Point[] blks, byte posVal, byte negVal, int xmax, int ymax)
    {
        var map = new byte[xmax, ymax];
        for (var x = 0; x < xmax; x++)
            for (var y = 0; y < ymax; y++) map[x, y] = negVal;
        foreach (var block in blks) map[block.X, block.Y] = posVal;
        return map;
    }

    /// <summary>Value of a cell; 0 outside the grid.</summary>
    public static byte Grid(byte[,] grid, int x, int y) =>
        x >= 0 && y >= 0 && x < grid.GetLength(0) && y < grid.GetLength(1) ? grid[x, y] : (byte)0;

    public static byte Grid(byte[,] grid, Point p) => Grid(grid, p.X, p.Y);

    /// <summary>Returns the values of the cells to the left and above, without 0.</summary>
    public static HashSet<byte> Get3Neighbors(byte[,] grid, Point cur) => ValuesOf(grid, cur, [(-1, 0), (0, 1)]);

    /// <summary>Returns the values of the cell to the left and the three cells above, without 0.</summary>
    public static HashSet<byte> Get5Neighbors(byte[,] grid, Point cur) => ValuesOf(grid, cur, [(-1, 0), (-1, 1), (0, 1), (1, 1)]);

    /// <summary>Gives each connected region a label of its own.</summary>
    /// <param name="data">Cells other than 0 belong to regions.</param>
    /// <param name="labels">Empty grid of the same size. Receives the labels, which may have gaps.</param>
    /// <param name="xmax">Number of columns.</param>
    /// <param name="ymax">Number of rows.</param>
    /// <param name="use8Way">Diagonal neighbors belong to the same region.</param>
    /// <returns>The highest label.</returns>
    public static int ConnectedComponentLabeling(byte[,] data, byte[,] labels, int xmax, int ymax, bool use8Way)
    {
        var sameRegion = new List<HashSet<byte>> { new() }; // for each label, all labels that turned out to be the same region; label 0 is unused
        for (var y = ymax - 1; y >= 0; y--)
        {
            for (var x = 0; x < xmax; x++)
            {
                if (data[x, y] == 0) continue;
                var neighbors = use8Way ? Get5Neighbors(labels, new(x, y)) : Get3Neighbors(labels, new(x, y));
                if (neighbors.Count == 0)
                {
                    if (sameRegion.Count > MaxLabels) throw new ArgumentException($"The grid needs more than {MaxLabels} labels.", nameof(data));
                    neighbors.Add((byte)sameRegion.Count);
                    sameRegion.Add([]);
                }
                labels[x, y] = neighbors.Min();
                foreach (var label in neighbors) sameRegion[label].UnionWith(neighbors);
            }
        }
        for (var label = 1; label < sameRegion.Count; label++)
            foreach (var other in sameRegion[label].Where(other => other != label).ToArray()) sameRegion[other].UnionWith(sameRegion[label]);

        var largest = 0;
        for (var x = 0; x < xmax; x++)
            for (var y = 0; y < ymax; y++)
                if (labels[x, y] > 0) largest = Math.Max(largest, labels[x, y] = sameRegion[labels[x, y]].Min());
        return largest;
    }

    /// <summary>Searches row by row from the lower left. Returns (-1, -1) if no cell has the value.</summary>
    public static Point FindFirstOccurance(byte[,] grid, byte val)
    {
        for (var y = 0; y < grid.GetLength(1); y++)
            for (var x = 0; x < grid.GetLength(0); x++)
                if (grid[x, y] == val) return new(x, y);
        return new(-1, -1);
    }

    /// <summary>
    /// Returns which cells of a square of four have the value <paramref name="v"/>, as a bit mask: 1 lower left, 2 lower right, 4 upper right, 8 upper left.
    /// </summary>
    public static int MarchingSquareVal(byte[,] grid, int x, int y, byte v) =>
        (Grid(grid, x, y) == v ? 1 : 0) | (Grid(grid, x + 1, y) == v ? 2 : 0) | (Grid(grid, x + 1, y + 1) == v ? 4 : 0) | (Grid(grid, x, y + 1) == v ? 8 : 0);

    /// <summary>Corners around a region, ending with the first one again. Each corner has the coordinates of the cell to its lower left.</summary>
    /// <returns>Null if there is no such region.</returns>
    public static Point[]? CreateEdgePointsForLabel(byte[,] labels, int labelIndex)
    {
        var first = FindFirstOccurance(labels, (byte)labelIndex);
        if (first.X < 0) return null;
        var start = new Point(first.X - 1, first.Y - 1);
        var (outline, corner, move) = (new List<Point> { start }, start, Point.Empty);
        do
        {
            var cells = MarchingSquareVal(labels, corner.X, corner.Y, (byte)labelIndex);
            if (cells is 0 or 15)
            {
                Debugger.Error(corner == start
                    ? $"CreateBoundMeshFromBlocks initialVal({cells}) is out of range {start}"
                    : $"CreateBoundMeshFromBlocks MarchingSquareVal for {corner} is {cells}");
                return null;
            }
            move = MoveAlong(cells, move);
            corner = new(corner.X + move.X, corner.Y + move.Y);
            outline.Add(corner);
        }
        while (corner != start);
        return [.. outline];
    }

    /// <summary>Logs a grid, top row first.</summary>
    public static void Print(byte[,] board)
    {
        var text = new StringBuilder();
        for (var y = board.GetLength(1) - 1; y >= 0; y--)
        {
            for (var x = 0; x < board.GetLength(0); x++) text.Append(board[x, y]);
            text.Append('\n');
        }
        Debugger.Info(text.ToString());
    }

    // Where two cells touch only at a corner, the outline continues around the other cell, so that it surrounds both.
    private static Point MoveAlong(int cells, Point before) => cells switch
    {
        1 or 3 or 7 => new(-1, 0),
        2 or 6 or 14 => new(0, -1),
        4 or 12 or 13 => new(1, 0),
        8 or 9 or 11 => new(0, 1),
        5 => before == new Point(0, 1) ? new(1, 0) : new(-1, 0),
        _ => before == new Point(-1, 0) ? new(0, 1) : new(0, -1),
    };

    private static HashSet<byte> ValuesOf(byte[,] grid, Point cell, ReadOnlySpan<(int X, int Y)> offsets)
    {
        var values = new HashSet<byte>();
        foreach (var (x, y) in offsets)
            if (Grid(grid, cell.X + x, cell.Y + y) is > 0 and var value) values.Add(value);
        return values;
    }
}
