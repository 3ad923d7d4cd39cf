using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

internal static class MaskExhibits
{
    public static readonly Exhibit[] All =
    [
        Exhibit.OnCanvas("masks/holes", "a dark screen with several holes", ShowHoles),
        Exhibit.OnCanvas("masks/windows", "some fruits are visible only inside a star, others only outside", ShowWindows),
    ];

    private static void ShowHoles(Thing canvas)
    {
        var pictures = canvas.World.Pictures;
        canvas.Add(new Thing("Village", Box.Fill(), new Image(pictures["bg_play_village"])));
        var holes = new (string Picture, Box Box)[]
        {
            ("panel", new(300, 200, 0, 300)), ("badge_red", new(220, 220, -150, -60)), ("block_b", new(152, 168, 180, -100)),
        }.Select(hole => (Mask: new Mask(pictures[hole.Picture]), hole.Box)).ToArray();
        for (var i = 0; i < holes.Length; i++)
        {
            if (i > 0) holes[i - 1].Mask.Next = holes[i].Mask;
            canvas.Add(new Thing("Hole", holes[i].Box, holes[i].Mask));
        }
        canvas.Add(new Thing("Dark", Box.Fill(), new Image(pictures.Plain)
        {
            Tint = Color.Black.WithAlpha(0.7f),
            Clipping = new(holes[0].Mask, ClippingSide.Outside),
        }));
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
