/*
 * Checks the geometry of sprites whose borders keep their size while the middle is filled with
 * tiles. Make asks for the number of vertices and indices, allocates arrays of that size and has
 * them filled; the tests then examine corner positions, texture coordinates and the resulting
 * area.
 */
using VelModule.SpriteRoot;

namespace Coppermere.OldToolkit.Tests.SpriteKit;

/// <summary>Uses a sprite of 100 x 100 units with borders of 10 units.</summary>
public sealed class SpriteGeomGenTests
{
    private static readonly Vector2 Border = new(0.1f);

    /// <summary>Requested width, followed by the resulting number of columns and width.</summary>
    [TestCase(100, false, 3, 1)]
    [TestCase(220, false, 5, 2.2f)]
    [TestCase(220, true, 5, 2.6f)]
    [TestCase(15, false, 2, 0.15f)]
    public void Tiles_fill_the_space_between_the_borders(float width, bool isFit, int columns, float expectedWidth)
    {
        var (_, pos, _, area) = Make(new(width, 100), isFit, isFlipped: false);
        // Each tile has four corners and there are three rows, which leaves the columns. A width
        // of 220 less two borders is 200, or 2.5 tiles of 80: three started tiles and two borders
        // make 5. Fitting rounds up to whole tiles, 240 + 20 = 260. A width of 15 has no room for
        // a middle.
        Assert.That((pos.Length / 4 / 3, MathF.Round(area.Width, 4)), Is.EqualTo((columns, expectedWidth)));
        Assert.That((pos.Min(corner => corner.X), pos.Max(corner => corner.X)),
            Is.EqualTo((-expectedWidth / 2, expectedWidth / 2)).Using<float>((a, b) => Math.Abs(a - b) < 0.001f ? 0 : 1));
    }

    [Test]
    public void Incomplete_tile_shows_only_a_part_of_the_picture()
    {
        var (_, pos, uv, _) = Make(new(220, 100), isFit: false, isFlipped: false);
        // The cut tile ends where the right border begins, at 1.1 - 0.1 = 1. The limit of 0.41
        // leaves out the outer corners of the top and bottom rows.
        var last = Array.FindLastIndex(pos, corner => MathF.Abs(corner.X - 1) < 0.001f && MathF.Abs(corner.Y) < 0.41f);
        // Half a tile shows half of the middle part: 0.1 + 0.8 / 2 = 0.5.
        Assert.That((uv[last].X, uv[last - 1].X), Is.EqualTo((0.5f, 0.1f)).Using<float>((a, b) => Math.Abs(a - b) < 0.001f ? 0 : 1));
    }

    [Test]
    public void Flipped_sprites_have_swapped_texture_axes()
    {
        var (_, _, uv, _) = Make(new(100, 100), isFit: false, isFlipped: true);
        Assert.That((uv[1].X, uv[2].Y), Is.EqualTo((0f, 0f)));
        // Corner 1, to the right of corner 0, now advances along V, and corner 2 along U.
        Assert.That((uv[1].Y, uv[2].X), Is.EqualTo((0.1f, 0.1f)));
    }

    private static (int[] Indices, Vector2[] Pos, Vector2[] Uv, Rect Area) Make(Vector2 dimensions, bool isFit, bool isFlipped)
    {
        var sprite = SpriteDefinition.Of(Picture.Of("frame", new(100, 100))) with { IsFlipped = isFlipped };
        SpriteGeomGen.GetTileSlicedSpriteGeomDesc(out var vertices, out var count, sprite, dimensions, Border, Border);
        var (pos, uv, indices) = (new Vector2[vertices], new Vector2[vertices], new int[count]);
        SpriteGeomGen.SetTileSlicedSpriteIndices(indices, 0, 0, sprite, dimensions, Border, Border);
        // This call fills pos and uv. The tuple refers to the same arrays, so the caller sees the
        // finished values.
        return (indices, pos, uv, SpriteGeomGen.SetTileSlicedSpriteGeom(pos, uv, 0, sprite, 4, isFit, Vector2.One, dimensions, Border, Border));
    }
}
