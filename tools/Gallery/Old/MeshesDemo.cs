/*
 * Shows what can be drawn with triangle meshes: simple shapes, bands along a line or a rectangle,
 * and outlines around groups of cells. Positions are in interface units, while most meshes are
 * about one unit in size and are scaled up when they are placed. SugarStick computes the striped
 * texture that the bands and the outline share as their look. It is painted pixel by pixel and
 * repeats without a seam.
 */
using System.Numerics;
using Coppermere.OldToolkit;
using Coppermere.Stage;
using Custom;
using TWCommon;

namespace Coppermere.Gallery.Old;

/// <summary>Shapes, bands and outlines that the old toolkit draws with triangle meshes.</summary>
internal static class MeshesDemo
{
    private const int Stripe = 32; // width of the stripes in pixels

    private static readonly Color Sugar = Color.Parse("#FFF8EC");
    private static readonly Color Berry = Color.Parse("#E8476A");

    /// <summary>Returns a striped texture that repeats, for bands of any length.</summary>
    public static Picture SugarStick()
    {
        // Two stripes wide, one of each colour. The pattern depends on x + y and has a period of
        // 64, the size of the texture, so copies join without a break.
        const int size = 2 * Stripe;
        var texture = new Texture(size, size) { Repeats = true, NeedsMipmaps = true };
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                // Fades the two long edges by way of alpha: rows 0 and 1 are clear, row 2 has a
                // third, row 3 two thirds, and from row 4 on the colour is full. The last rows
                // mirror this.
                var edge = Math.Clamp((Math.Min(y, size - 1 - y) - 1) / 3f, 0, 1);
                // Makes the band look round. The light is 1 at 40 percent of the height and falls
                // with the square of the distance, to about 0.84 at row 0 and 0.67 at the last
                // row.
                var light = 1 - 0.35f * MathF.Pow(Math.Abs(y - 0.4f * size) / (0.6f * size), 2);
                var color = ((x + y) / Stripe % 2 == 0 ? Sugar : Berry) * new Color(light, light, light, edge);
                // A pixel takes four bytes and rows follow each other, so the pixel at x = 0, y =
                // 1 starts at byte 256.
                BitConverter.TryWriteBytes(texture.Pixels.Slice((y * size + x) * 4, 4), color.Pack());
            }
        }
        return Picture.Of("sugar stick", texture);
    }

    public static void ShowMeshes(Thing canvas)
    {
        var panel = new Panel(new(640, 1080, 0, -20)) { Title = "Made of triangles" };
        canvas.Add(panel);
        Put(-190, 320, new PlaneMeshObject { Colors = [Color.Parse("#F9C440"), Color.Parse("#7ED0F4"), Berry, Color.Parse("#8BCB4F")] }, 80, "Four corners");
        Put(0, 320, new PlaneRoundSpotObject { InnerColor = Color.Parse("#FFE28A"), OuterColor = Color.Parse("#F2703D") }, 80, "Disc");
        Put(190, 320, new PlaneRoundSpotObject { InnerRadius = 0.6f, InnerColor = Color.Parse("#7ED0F4"), OuterColor = Color.Parse("#3D7DD0") }, 80, "Ring");
        Put(-190, 60, new PlaneRoundSpotObject { DivideCount = 6, InnerColor = Color.Parse("#B8E986"), OuterColor = Color.Parse("#4E9E2F") }, 80, "Six points");
        // The halo is placed before the fruit at the same position, so that it lies behind it.
        Put(0, 60, Halo(), 110, "Halo");
        Put(0, 60, new MeshHolder(Mesh.Square, canvas.World.Pictures["block_y"]), 90, "");
        Put(190, 60, new MeshHolder(Mesh.Square, canvas.World.Pictures["block_r"]), 120, "Picture");

        var stick = SugarStick();
        Vector2[] points = [new(-2.4f, -0.5f), new(-1.2f, 0.5f), new(0, -0.5f), new(1.2f, 0.5f), new(2.4f, -0.5f)];
        // The points are in units that Put multiplies by 100, so the line reaches from -240 to 240
        // on the panel.
        Put(0, -190, new MeshHolder(TWTool.CreateLineMesh(points, 0.32f, 1.5f, flipY: false, closed: false, LineOffset.Centered), stick), 100, "");
        Put(0, -400, new MeshHolder(TWTool.CreateBoundMeshFromRect(new(-2.4f, -0.65f, 4.8f, 1.3f), 0.28f, 0.3f, 1.5f, LineOffset.Centered), stick), 100, "");
        panel.Thing.Add(new Thing("Sugar", new Box(400, 60, 0, -397), new Label("Sugar sticks", 40, GameText.OnCream)));

        // Adds the mesh and a caption 120 below its centre. Where the text is empty, the mesh goes
        // without a visible name.
        void Put(float x, float y, MeshHolder mesh, float size, string text)
        {
            panel.Thing.Add(new Thing("Mesh", mesh) { Position = new(x, y), Scale = new(size) });
            panel.Thing.Add(new Thing("Name", new Box(190, 60, x, y - 120), new Label(text, 28, GameText.OnCream)));
        }
    }

    /// <summary>Shows groups of fruits with an outline around each group and around its holes.</summary>
    public static void ShowOutlines(Thing canvas)
    {
        const float cell = 88;
        // A drawing of the board: a dot is an empty cell, and a letter picks the picture of the
        // block. Each string needs six characters, because the query below reads six columns.
        string[] rows = ["rrr..g", "r.r.gg", "rrr.g.", "......", "yyyyy.", "y...yb", "y.p.yb", "y...y.", "yyyyy."];
        // Rows are flipped, since the text runs down and positions run up: the first string gets
        // row 8, the top one.
        var cells =
            from row in Enumerable.Range(0, rows.Length)
            from column in Enumerable.Range(0, 6)
            where rows[row][column] != '.'
            select (column, row: rows.Length - 1 - row, color: rows[row][column]);
        // Centres the board: columns 0 to 5 have their middle at 2.5, and rows 0 to 8 at 4.
        var board = new Thing("Board") { Position = new(-2.5f * cell, -4 * cell) };
        foreach (var (column, row, color) in cells)
            board.Add(new Thing("Fruit", new Box(76, 76, column * cell, row * cell), new Image($"block_{color}")));
        // Only the cells are passed on, not their colours, so touching fruits of different colours
        // share one outline, as the blue ones do with the yellow.
        var outline = TWTool.CreateBoundMeshFromBlocks([.. cells.Select(cell => new Point(cell.column, cell.row))],
            cell, 10, 18, 0.04f, LineOffset.Centered, LineOffset.Centered);
        board.Add(new Thing("Outline", new MeshHolder(outline, SugarStick())));
        canvas.Add(new Thing("Back", new Box(640, 900), new Image("panel_inner")));
        canvas.Add(board);
    }

    private static PlaneRoundSpotObject Halo()
    {
        var spot = new PlaneRoundSpotObject { InnerColor = Color.Black };
        spot.ColorOuterBlur = Color.Parse("#FFB300");
        return spot;
    }
}
