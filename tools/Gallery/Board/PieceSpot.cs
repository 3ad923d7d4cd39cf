using Custom;
using Dovudaz;

namespace Coppermere.Gallery.Board;

/// <summary>A piece and its place on a page of the gallery. Column and row are those of its upper left cell, from the upper left of the page.</summary>
internal sealed record PieceSpot(Entity Entity, int Column, int Row)
{
    public const int Columns = 9;
    public const int Rows = 14;

    public int Width => Entity is IRect rect ? rect.Width : 1;

    public int Height => Entity is IRect rect ? rect.Height : 1;

    /// <summary>Arranges all states of the given entities on pages, from left to right and from top to bottom.</summary>
    public static List<List<PieceSpot>> Pages(IEnumerable<Entity> kinds)
    {
        List<List<PieceSpot>> pages = [[]];
        var (column, row, height) = (0, 0, 1);
        foreach (var entity in kinds.SelectMany(Variants.Of))
        {
            var spot = new PieceSpot(entity, column, row);
            if (column + spot.Width > Columns) (column, row, height) = (0, row + height, 1);
            if (row + spot.Height > Rows)
            {
                pages.Add([]);
                (column, row, height) = (0, 0, 1);
            }

            pages[^1].Add(spot with { Column = column, Row = row });
            column += spot.Width;
            height = Math.Max(height, spot.Height);
        }

        return pages;
    }
}
