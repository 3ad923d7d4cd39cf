namespace VelModule.SpriteRoot;

/// <summary>
/// Builds meshes for sprites of nine parts. The corners keep their size, while edges and middle are tiled or stretched.
/// Borders are shares of the whole sprite; dimensions are in its own units.
/// </summary>
public static class SpriteGeomGen
{
    private const float Tolerance = 1e-4f; // a remaining gap that is narrower than this share of a tile stays empty

    // Column and row of each part: first the corners, then the edges, then the middle.
    private static readonly (int X, int Y)[] Parts = [(0, 0), (2, 0), (0, 2), (2, 2), (1, 0), (1, 2), (0, 1), (2, 1), (1, 1)];

    public static void GetTileSlicedSpriteGeomDesc(
        out int numVertices, out int numIndices, SpriteDefinition def, Vector2 dimensions, Vector2 borderBottomLeft, Vector2 borderTopRight)
    {
        var quads = CountQuads(def, dimensions, borderBottomLeft, borderTopRight);
        (numVertices, numIndices) = (4 * quads, 6 * quads);
    }

    public static void SetTileSlicedSpriteIndices(
        int[] indices, int offset, int vStart, SpriteDefinition def, Vector2 dimensions, Vector2 borderBottomLeft, Vector2 borderTopRight) =>
        SetQuadIndices(indices, offset, vStart, CountQuads(def, dimensions, borderBottomLeft, borderTopRight));

    /// <param name="pos">Receives the corners of the quads, starting at <paramref name="offset"/>.</param>
    /// <param name="uv">Receives their texture coordinates.</param>
    /// <param name="offset">Index of the first corner.</param>
    /// <param name="anchor">Point of the sprite at the thing's position: 0 is the lower left, 8 the upper right.</param>
    /// <param name="isFit">Enlarges the sprite until it shows only whole tiles.</param>
    /// <param name="dimensions">Size of the result, before scaling.</param>
    /// <returns>Area that the sprite covers.</returns>
    public static Rect SetTileSlicedSpriteGeom(
        Vector2[] pos, Vector2[] uv, int offset, SpriteDefinition def, int anchor, bool isFit, Vector2 scale,
        Vector2 dimensions, Vector2 borderBottomLeft, Vector2 borderTopRight)
    {
        var borders = (Low: borderBottomLeft * def.UntrimmedSize, High: borderTopRight * def.UntrimmedSize);
        var tiles = CountTiles(def, dimensions, borderBottomLeft, borderTopRight);
        if (isFit) tiles = new(Ceiling(tiles.X), Ceiling(tiles.Y));
        var size = isFit ? borders.Low + borders.High + tiles * (SizeOf(def) - borders.Low - borders.High) : dimensions * def.TexelSize;
        return SetParts(pos, uv, offset, def, anchor, scale, size, borders, tiles);
    }

    /// <summary>Builds nine quads with stretched edges and a stretched middle.</summary>
    /// <inheritdoc cref="SetTileSlicedSpriteGeom"/>
    public static Rect SetSlicedSpriteGeom(
        Vector2[] pos, Vector2[] uv, int offset, SpriteDefinition def, int anchor, Vector2 scale,
        Vector2 dimensions, Vector2 borderBottomLeft, Vector2 borderTopRight) =>
        SetParts(
            pos, uv, offset, def, anchor, scale, dimensions * def.TexelSize,
            (borderBottomLeft * def.UntrimmedSize, borderTopRight * def.UntrimmedSize), Vector2.One);

    /// <summary>Fills an area with tiles, starting at the lower left. The last column and row may show only a part of a tile.</summary>
    /// <param name="vertAndUv">Index of the first free corner.</param>
    /// <param name="pos">Receives the corners.</param>
    /// <param name="iPos">Lower left and upper right of the area.</param>
    /// <param name="size">Number of tiles that fit into the area.</param>
    /// <param name="uv">Receives the texture coordinates.</param>
    /// <param name="iUv">Lower left and upper right of a tile in texture coordinates.</param>
    /// <param name="isFlipped">See <see cref="SpriteDefinition.IsFlipped"/>.</param>
    /// <returns>Index of the next free corner.</returns>
    public static int FillTileSlicedSpriteRect(
        int vertAndUv, Vector2[] pos, Vector2[] iPos, Vector2 size, Vector2 scale, Vector2[] uv, Vector2[] iUv, bool isFlipped)
    {
        for (var y = 0; y < Ceiling(size.Y); y++)
        {
            for (var x = 0; x < Ceiling(size.X); x++, vertAndUv += 4)
            {
                var (from, to) = (ClampShare(new Vector2(x, y) / size), ClampShare(new Vector2(x + 1, y + 1) / size));
                pos[vertAndUv] = PositionAt(from);
                pos[vertAndUv + 1] = PositionAt(new(to.X, from.Y));
                pos[vertAndUv + 2] = PositionAt(new(from.X, to.Y));
                pos[vertAndUv + 3] = PositionAt(to);
                DrawTileSlicedSpriteUv(vertAndUv, uv, iUv, size.X - x, size.Y - y, isFlipped);
            }
        }
        return vertAndUv;

        Vector2 PositionAt(Vector2 share) => (iPos[0] + share * (iPos[1] - iPos[0])) * scale;
    }

    /// <summary>Sets the texture coordinates of one tile. An incomplete tile shows only a part of the picture.</summary>
    public static void DrawTileSlicedSpriteUv(int vertAndUv, Vector2[] uv, Vector2[] iUv, float uvSize_x, float uvSize_y, bool isFlipped)
    {
        var (x, y) = (Math.Clamp(uvSize_x, 0, 1), Math.Clamp(uvSize_y, 0, 1));
        var size = iUv[1] - iUv[0];
        var (right, up) = isFlipped ? (new Vector2(0, x * size.Y), new Vector2(y * size.X, 0)) : (new Vector2(x * size.X, 0), new Vector2(0, y * size.Y));
        uv[vertAndUv] = iUv[0];
        uv[vertAndUv + 1] = iUv[0] + right;
        uv[vertAndUv + 2] = iUv[0] + up;
        uv[vertAndUv + 3] = iUv[0] + right + up;
    }

    internal static void SetQuadIndices(int[] indices, int offset, int vStart, int quads)
    {
        for (var i = 0; i < 6 * quads; i++) indices[offset + i] = vStart + 4 * (i / 6) + SpriteDefinition.Indices[i % 6];
    }

    private static Rect SetParts(
        Vector2[] pos, Vector2[] uv, int offset, SpriteDefinition def, int anchor, Vector2 scale,
        Vector2 size, (Vector2 Low, Vector2 High) borders, Vector2 tiles)
    {
        var corner = -size * new Vector2(anchor % 3, anchor / 3) / 2;
        var spriteSize = SizeOf(def);

        // Boundaries of the parts from the lower left: first on the screen, then as shares of the sprite.
        ReadOnlySpan<Vector2> edges = [corner, corner + borders.Low, corner + size - borders.High, corner + size];
        ReadOnlySpan<Vector2> shares = [Vector2.Zero, ClampShare(borders.Low / spriteSize), ClampShare((spriteSize - borders.High) / spriteSize), Vector2.One];
        foreach (var (x, y) in Parts)
        {
            Vector2[] area = [new(edges[x].X, edges[y].Y), new(edges[x + 1].X, edges[y + 1].Y)];
            Vector2[] source = [UvAt(def, new(shares[x].X, shares[y].Y)), UvAt(def, new(shares[x + 1].X, shares[y + 1].Y))];
            offset = FillTileSlicedSpriteRect(offset, pos, area, new(x == 1 ? tiles.X : 1, y == 1 ? tiles.Y : 1), scale, uv, source, def.IsFlipped);
        }
        return new(corner.X * scale.X, corner.Y * scale.Y, size.X * scale.X, size.Y * scale.Y);
    }

    private static Vector2 SizeOf(SpriteDefinition def) => def.Positions[3] - def.Positions[0];

    private static int CountQuads(SpriteDefinition def, Vector2 dimensions, Vector2 low, Vector2 high)
    {
        var tiles = CountTiles(def, dimensions, low, high);
        return (Ceiling(tiles.X) + 2) * (Ceiling(tiles.Y) + 2);
    }

    /// <summary>Number of tiles that fit between the borders.</summary>
    private static Vector2 CountTiles(SpriteDefinition def, Vector2 dimensions, Vector2 low, Vector2 high)
    {
        var sprite = def.UntrimmedSize / def.TexelSize;
        var borders = (low + high) * sprite;
        return new(Count(dimensions.X - borders.X, sprite.X - borders.X), Count(dimensions.Y - borders.Y, sprite.Y - borders.Y));

        static float Count(float space, float tile) => tile <= 0 ? 0 : Math.Max(0, space / tile);
    }

    private static int Ceiling(float tiles) => (int)MathF.Ceiling(tiles - Tolerance);

    private static Vector2 ClampShare(Vector2 value) => Vector2.Clamp(value, Vector2.Zero, Vector2.One);

    private static Vector2 UvAt(SpriteDefinition def, Vector2 share) =>
        def.Uvs[0] + (def.IsFlipped ? new Vector2(share.Y, share.X) : share) * (def.Uvs[3] - def.Uvs[0]);
}
