using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

internal static class MaskExhibits
{
    public static readonly Exhibit[] All =
    [
        Exhibit.OnWall("masks/holes", "a dark screen with several holes", ShowHoles),
        Exhibit.OnWall("masks/windows", "fruits seen through a shape, others around it", ShowWindows),
    ];

    private static void ShowHoles(Thing canvas)
    {
        var pictures = canvas.World.Pictures;
        canvas.Add(new Thing("Village", Box.Fill(), new Image(pictures["bg_play_village"])));
        var holes = new[] { ("panel", 300, 200, 0, 300), ("badge_red", 220, 220, -150, -60), ("block_b", 152, 168, 180, -100) }
            .Select(hole => (Mask: new Mask(pictures[hole.Item1]), Box: new Box(hole.Item2, hole.Item3, hole.Item4, hole.Item5))).ToArray();
        for (var i = 0; i < holes.Length; i++)
        {
            if (i > 0) holes[i - 1].Mask.Next = holes[i].Mask;
            canvas.Add(new Thing("Hole", holes[i].Box, holes[i].Mask));
        }
        canvas.Add(new Thing("Dark", Box.Fill(), new Image(pictures.Plain) { Tint = Color.Black.WithAlpha(0.7f), Clipping = new(holes[0].Mask, ClippingSide.Outside) }));
    }

    private static void ShowWindows(Thing canvas)
    {
        var pictures = canvas.World.Pictures;
        var window = new Mask(pictures["star_full"]);
        canvas.Add(new Thing("Window", new Box(500, 500), window));
        for (var i = 0; i < 60; i++)
        {
            var (x, y) = (i % 6 * 100 - 250, i / 6 * 100 - 450);
            var isInside = i % 2 == 0;
            canvas.Add(new Thing("Fruit", new Box(92, 102, x, y), new Image(pictures[isInside ? "block_o" : "block_g"])
            {
                Clipping = new(window, isInside ? ClippingSide.Inside : ClippingSide.Outside),
            }));
        }
    }
}
