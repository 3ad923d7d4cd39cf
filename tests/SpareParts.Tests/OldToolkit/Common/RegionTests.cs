using TWCommon;

namespace Coppermere.OldToolkit.Tests.Common;

/// <summary>Grids are drawn as they lie: the top row first, "#" for a block.</summary>
public sealed class RegionTests
{
    [TestCase("#. .#", true, "1. .1")]
    [TestCase("#. .#", false, "1. .2")]
    [TestCase("#.# #.# ###", false, "1.1 1.1 111")] // known as two until they meet
    [TestCase("#.#.# #.### ###..", false, "1.1.1 1.111 111..")] // the last two meet before they meet the first
    [TestCase(".#.# ##.# ...#", true, ".1.2 11.2 ...2")]
    public void Regions_get_numbers(string grid, bool cornersConnect, string expected)
    {
        var (data, labels) = (Read(grid), new byte[Width(grid), Height(grid)]);
        TWTool.ConnectedComponentLabeling(data, labels, Width(grid), Height(grid), cornersConnect);
        Assert.That(Write(labels), Is.EqualTo(expected));
    }

    [TestCase("#", "-1,-1 0,-1 0,0 -1,0 -1,-1")]
    [TestCase(".# #.", "-1,-1 0,-1 0,0 1,0 1,1 0,1 0,0 -1,0 -1,-1")] // around both, through the corner where they touch
    [TestCase("### #.# ###", "-1,-1 0,-1 1,-1 2,-1 2,0 2,1 2,2 1,2 0,2 -1,2 -1,1 -1,0 -1,-1")]
    public void The_way_around_a_region_is_closed(string grid, string expected)
    {
        var edge = TWTool.CreateEdgePointsForLabel(Read(grid), 1);
        Assert.That(string.Join(' ', edge!.Select(point => $"{point.X},{point.Y}")), Is.EqualTo(expected));
        Assert.That(TWTool.CreateEdgePointsForLabel(Read(grid), 2), Is.Null);
    }

    [Test]
    public void More_regions_than_numbers_are_refused()
    {
        var data = new byte[40, 40];
        for (var x = 0; x < 40; x += 2)
            for (var y = 0; y < 40; y += 2) data[x, y] = 1;
        Assert.That(() => TWTool.ConnectedComponentLabeling(data, new byte[40, 40], 40, 40, false), Throws.ArgumentException);
    }

    /// <summary>Each outline is a band of its own, and closed: where one ends, the next corner isn't joined to it.</summary>
    [TestCase("### #.# ###", 2)]
    [TestCase("### ##. ###", 1)]
    [TestCase("#. .#", 1)]
    [TestCase("#.# ... #.#", 4)]
    public void Blocks_and_their_holes_are_outlined(string grid, int outlines)
    {
        var data = Read(grid);
        var blocks = from x in Enumerable.Range(0, Width(grid)) from y in Enumerable.Range(0, Height(grid)) where data[x, y] > 0 select new Point(x, y);
        var mesh = TWTool.CreateBoundMeshFromBlocks([.. blocks], 1, 0, 0.1f, 1, LineOffset.Inner, LineOffset.Inner)!;
        var (corners, segments) = (mesh.Vertices.Length / 2, mesh.Triangles.Length / 6);
        Assert.That(corners - segments, Is.EqualTo(outlines));
    }

    [Test]
    public void A_picture_comes_as_a_whole_along_a_line()
    {
        var line = TWTool.CreateLineMesh([new(0, 0), new(2.4f, 0)], 1, 1, flipY: false, closed: false, LineOffset.Centered)!;
        Assert.That(line.Vertices, Is.EqualTo(new Vector2[] { new(0, -0.5f), new(0, 0.5f), new(2.4f, -0.5f), new(2.4f, 0.5f) }));
        Assert.That(line.Uv, Is.EqualTo(new Vector2[] { new(0, 0), new(0, 1), new(2, 0), new(2, 1) }));
        var frame = TWTool.CreateBoundMeshFromRect(new(0, 0, 4, 3), 0.2f, 0.2f, 1, LineOffset.Inner)!;
        Assert.That(frame.Vertices, Has.Length.EqualTo(2 * 15));
    }

    private static int Width(string grid) => grid.Split(' ')[0].Length;

    private static int Height(string grid) => grid.Split(' ').Length;

    private static byte[,] Read(string grid)
    {
        var data = new byte[Width(grid), Height(grid)];
        foreach (var (row, cells) in grid.Split(' ').Reverse().Index())
            foreach (var (column, cell) in cells.Index()) data[column, row] = cell == '#' ? (byte)1 : (byte)0;
        return data;
    }

    private static string Write(byte[,] grid) => string.Join(' ', Enumerable.Range(0, grid.GetLength(1)).Reverse().Select(row =>
        string.Concat(Enumerable.Range(0, grid.GetLength(0)).Select(column => grid[column, row] == 0 ? "." : $"{grid[column, row]}"))));
}
