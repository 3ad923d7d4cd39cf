/*
 * Lays out the variants of all entity templates on pages and makes one still sheet of each page.
 * Pages does the arranging in whole cells, and the Show methods turn these cells into positions
 * and draw every piece over a ground picture of its size. No game session is involved; the views
 * are created directly from the entities.
 */
using System.Numerics;
using Coppermere.Stage;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>Contact sheets: every inhabitant of the board in every colour, stage, direction and size.</summary>
internal static class PieceSheet
{
    private const int Columns = 9;
    private const int Rows = 14;

    private static readonly Vector2 Cell = new(78, 88);

    public static IEnumerable<Exhibit> All => Pages().Select((page, number) =>
        new Exhibit($"pieces/sheet/{number + 1}", $"{page[0].Entity.Index} to {page[^1].Entity.Index}", world => Show(world, page), 0.5f));

    // On no canvas: some pieces have parts that lie elsewhere on the board.
    private static void Show(World world, List<Spot> page)
    {
        var sheet = new Thing("Sheet") { Scale = new(1 / Picture.PerWorldUnit) };
        world.Scenes.Active.Root.Add(new Thing("Background", new Sprite(world.Pictures["bg_play_village"]) { SortingLayer = "Background" }));
        world.Scenes.Active.Root.Add(sheet);
        page.ForEach(spot => Show(sheet, spot));
    }

    private static void Show(Thing sheet, Spot spot)
    {
        var place = new Vector2(spot.Column - (Columns - 1) / 2f, (Rows - 1) / 2f - spot.Row) * Cell;
        // Place is the center of the upper left cell, so a larger piece is moved to the center of
        // its area. A size of 2 by 2 moves it by 39 to the right and 44 down.
        var cell = new Thing(spot.Entity.Index.ToString()) { Position = place + (spot.Size - Vector2.One) * new Vector2(Cell.X, -Cell.Y) / 2 };
        cell.Add(new Thing("Ground", new Sprite(sheet.World.Pictures["board_sell"]) { SortingLayer = "Game" }) { Scale = spot.Size * Picture.PerWorldUnit });
        sheet.Add(cell);
        ViewFactory.CreateEntityView(cell, null, spot.Entity, DrawMode.GAME);
    }

    // Kinds follow one another like words of a text.
    private static List<List<Spot>> Pages()
    {
        List<List<Spot>> pages = [[]];
        var (column, row, height) = (0, 0, 1);
        foreach (var entity in new CustomGameInitializer().EntityTemplates.Values.SelectMany(Variants.Of))
        {
            var size = entity is IRect rect ? new Vector2(rect.Width, rect.Height) : Vector2.One;
            // A piece that would cross the right edge starts a new row, below the tallest piece of
            // the current one. At column 8 a piece of width 2 would need 10 columns; if the row
            // has height 3, it goes to column 0, three rows down.
            if (column + size.X > Columns) (column, row, height) = (0, row + height, 1);
            // Checked after the line break, because that can push the piece past the bottom of the
            // page.
            if (row + size.Y > Rows)
            {
                pages.Add([]);
                (column, row, height) = (0, 0, 1);
            }

            pages[^1].Add(new(entity, column, row, size));
            column += (int)size.X;
            height = Math.Max(height, (int)size.Y);
        }

        return pages;
    }

    private sealed record Spot(Entity Entity, int Column, int Row, Vector2 Size);
}
