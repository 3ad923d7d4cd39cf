using TWCommon;

namespace Coppermere.OldToolkit.Tests.Common;

/// <summary>Grids are written with the top row first and "#" for each cell that belongs to a region.</summary>
public sealed class RegionTests
{
    [TestCase("#. .#", true, "1. .1")]
    [TestCase("#. .#", false, "1. .2")]
    [TestCase("#.# #.# ###", false, "1.1 1.1 111")] // the two columns meet only in the last row
    [TestCase("#.#.# #.### ###..", false, "1.1.1 1.111 111..")] // the second and third column meet before the first one joins them
    [TestCase(".#.# ##.# ...#", true, ".1.2 11.2 ...2")]
    public void Labels_connected_regions(string grid, bool cornersConnect, string expected)
    {
        var (data, labels) = (Read(grid), new byte[Width(grid), Height(grid)]);
        TWTool.ConnectedComponentLabeling(data, labels, Width(grid), Height(grid), cornersConnect);
        Assert.That(Write(labels), Is.EqualTo(expected));
    }

    [TestCase("#", "-1,-1 0,-1 0,0 -1,0 -1,-1")]
    [TestCase(".# #.", "-1,-1 0,-1 0,0 1,0 1,1 0,1 0,0 -1,0 -1,-1")] // surrounds both cells, and passes their common corner twice
    [TestCase("### #.# ###", "-1,-1 0,-1 1,-1 2,-1 2,0 2,1 2,2 1,2 0,2 -1,2 -1,1 -1,0 -1,-1")]
    public void Outline_of_a_region_is_closed(string grid, string expected)
    {
        var edge = TWTool.CreateEdgePointsForLabel(Read(grid), 1);
        Assert.That(string.Join(' ', edge!.Select(point => $"{point.X},{point.Y}")), Is.EqualTo(expected));
        Assert.That(TWTool.CreateEdgePointsForLabel(Read(grid), 2), Is.Null);
    }

    [Test]
    public void Too_many_regions_throw_an_exception()
    {
        var data = new byte[40, 40];
        for (var x = 0; x < 40; x += 2)
            for (var y = 0; y < 40; y += 2) data[x, y] = 1;
        Assert.That(() => TWTool.ConnectedComponentLabeling(data, new byte[40, 40], 40, 40, false), Throws.ArgumentException);
    }

    /// <summary>Each outline is a closed band of its own, so its last corner isn't connected to the next outline.</summary>
    [TestCase("### #.# ###", 2)]
    [TestCase("### ##. ###", 1)]
    [TestCase("#. .#", 1)]
    [TestCase("#.# ... #.#", 4)]
    public void Creates_outlines_of_blocks_and_holes(string grid, int outlines)
    {
        var data = Read(grid);
        var blocks = from x in Enumerable.Range(0, Width(grid)) from y in Enumerable.Range(0, Height(grid)) where data[x, y] > 0 select new Point(x, y);
        var mesh = TWTool.CreateBoundMeshFromBlocks([.. blocks], 1, 0, 0.1f, 1, LineOffset.Inner, LineOffset.Inner)!;
        var (corners, segments) = (mesh.Vertices.Length / 2, mesh.Triangles.Length / 6);
        Assert.That(corners - segments, Is.EqualTo(outlines));
    }

    [Test]
    public void Picture_repeats_a_whole_number_of_times_along_a_line()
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
