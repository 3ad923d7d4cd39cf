namespace Dovudaz.View;

/// <summary>Draws the shape of a board: white for tiles, transparent elsewhere.</summary>
public static class MaskGenerator
{
    private const int FrameWidth = 1; // pixels by which the frame overlaps the tiles

    /// <param name="border">Distance by which the shape extends beyond the tiles, in pixels.</param>
    /// <param name="tileWidth">The width of a tile, in pixels.</param>
    /// <param name="tileHeight">The height of a tile, in pixels.</param>
    /// <param name="boardWidth">Number of columns.</param>
    /// <param name="boardHeight">Number of rows.</param>
    /// <param name="visibles">Visibility by tile index, bottom row first.</param>
    /// <param name="rounded">Ends the shape at the inner edge of the frame, with the same rounded corners. Only for shapes without a border.</param>
    public static Texture CreateMaskTexture(
        int border, int tileWidth, int tileHeight, int boardWidth, int boardHeight, IReadOnlyList<bool> visibles, bool rounded)
    {
        var texture = new Texture(tileWidth * boardWidth + 2 * border, tileHeight * boardHeight + 2 * border);
        for (var i = 0; i < visibles.Count; i++)
        {
            if (!visibles[i]) continue;
            var (left, bottom) = (i % boardWidth * tileWidth, i / boardWidth * tileHeight);
            for (var row = bottom; row < bottom + tileHeight + 2 * border; row++)
                RowFromBelow(texture, row).Slice(left * 4, (tileWidth + 2 * border) * 4).Fill(255);
        }

        if (rounded) CutEdges(texture, tileWidth, tileHeight, boardWidth, boardHeight, visibles);
        return texture;
    }

    private static void CutEdges(Texture texture, int tileWidth, int tileHeight, int boardWidth, int boardHeight, IReadOnlyList<bool> visibles)
    {
        for (var i = 0; i < visibles.Count; i++)
        {
            var (x, y) = (i % boardWidth, i / boardWidth);
            foreach (var (right, up) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            {
                var (side, above) = (IsVisible(x + right, y), IsVisible(x, y + up));
                if (visibles[i] && !(side && above)) CutQuarter(texture, x, y, right, up, tileWidth, tileHeight, !side, !above);
            }
        }

        bool IsVisible(int x, int y) => x >= 0 && y >= 0 && x < boardWidth && y < boardHeight && visibles[x + y * boardWidth];
    }

    // Cuts a quarter of a tile back at its edges without a neighbor, and rounds the corner between two such edges.
    private static void CutQuarter(Texture texture, int x, int y, int right, int up, int tileWidth, int tileHeight, bool isSideOpen, bool isEndOpen)
    {
        var radius = (tileWidth + tileHeight) / 10;
        for (var row = 0; row < tileHeight / 2; row++)
        {
            for (var column = 0; column < tileWidth / 2; column++)
            {
                var (fromSide, fromEnd) = (Math.Max(0, radius - column), Math.Max(0, radius - row));
                var isOutside = isSideOpen && column < FrameWidth || isEndOpen && row < FrameWidth
                    || isSideOpen && isEndOpen && fromSide * fromSide + fromEnd * fromEnd > radius * radius;
                if (!isOutside) continue;
                var pixelX = right > 0 ? (x + 1) * tileWidth - 1 - column : x * tileWidth + column;
                var pixelY = up > 0 ? (y + 1) * tileHeight - 1 - row : y * tileHeight + row;
                RowFromBelow(texture, pixelY).Slice(pixelX * 4, 4).Clear();
            }
        }
    }

    private static Span<byte> RowFromBelow(Texture texture, int row) =>
        texture.Pixels.Slice((texture.Height - 1 - row) * texture.Width * 4, texture.Width * 4);
}
