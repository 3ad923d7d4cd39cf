namespace Custom.Tests.Board;

/// <summary>The frame and the mask follow the visible tiles.</summary>
public sealed class EdgeTests
{
    private const string OuterCorner = "corner, out", InnerCorner = "corner, inner", Line = "line";

    [TestCase("a", 4, 0, 0)]
    [TestCase("abcd/badc/cdab", 4, 0, 10)]
    [TestCase("abc/b_a/cab", 4, 4, 8)] // the frame around a hole of one tile consists of four corners
    [TestCase("_a/b_", 6, 2, 0)] // two tiles that touch only at a corner
    [TestCase("+a/bc", 5, 1, 2)] // the tile of a creator (+) is outside the frame
    public void The_frame_has_a_corner_for_each_bend(string board, int outer, int inner, int lines)
    {
        using var level = new Level(board);
        var parts = FrameParts(level);

        Assert.That(parts.GetValueOrDefault(OuterCorner), Is.EqualTo(outer), OuterCorner);
        Assert.That(parts.GetValueOrDefault(InnerCorner), Is.EqualTo(inner), InnerCorner);
        Assert.That(parts.GetValueOrDefault(Line), Is.EqualTo(lines), Line);

        level.View.OnLoadCompleted();
        Assert.That(FrameParts(level), Is.EqualTo(parts), "redrawing replaces the frame");
    }

    [TestCase(1, "#", "###/###/###")]
    [TestCase(0, "##/._", "##/..")]
    [TestCase(1, "#._", "###../###../###..")]
    public void The_mask_extends_beyond_the_tiles_by_its_border(int border, string tiles, string expected) =>
        Assert.That(Paint(border, 1, tiles, rounded: false), Is.EqualTo(expected));

    [Test]
    public void A_rounded_mask_ends_at_the_frame()
    {
        var rows = Paint(0, 20, "##", rounded: true).Split('/');

        Assert.That(rows[0], Is.All.EqualTo('.'));
        Assert.That(rows[1], Is.EqualTo(".." + new string('#', 36) + ".."));
        Assert.That(rows[2..^2], Is.All.EqualTo("." + new string('#', 38) + "."));
        Assert.That(rows[^1], Is.EqualTo(rows[0]));
    }

    private static Dictionary<string, int> FrameParts(Level level) => level.View.CameraOffset.Child("Frame")!.Children.Where(part => part.Name != "Ground")
        .CountBy(part => part.Name.StartsWith("out_", StringComparison.Ordinal) ? OuterCorner
            : part.Name.StartsWith("inner_", StringComparison.Ordinal) ? InnerCorner
            : Line)
        .ToDictionary();

    private static string Paint(int border, int size, string tiles, bool rounded)
    {
        var rows = tiles.Split('/');
        var visibles = rows.Reverse().SelectMany(row => row.Select(tile => tile == '#')).ToList();
        var mask = MaskGenerator.CreateMaskTexture(border, size, size, rows[0].Length, rows.Length, visibles, rounded);
        var pixels = mask.Pixels.ToArray().Chunk(4).Select(pixel => pixel[3] == 255 ? '#' : '.');
        return string.Join('/', pixels.Chunk(mask.Width).Select(row => new string(row)));
    }
}
