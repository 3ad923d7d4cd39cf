using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

internal static class TextExhibits
{
    private static readonly TextStyle Outlined = new("title", Color.White, Color.Parse("#1F5F9C"));

    public static readonly Exhibit[] All =
    [
        Exhibit.OnCanvas("text/sizes", "sizes from 22 to 120 units, with and without an outline", ShowSizes),
        Exhibit.OnCanvas("text/tags", "tags for color, size, weight and pictures, with line breaks", ShowTags),
        Exhibit.OnCanvas("text/alphabets", "missing characters come from installed fonts", ShowAlphabets),
    ];

    private static void ShowTags(Thing canvas)
    {
        Picture[] pictures = [canvas.World.Pictures["coin"]];
        const string text = "Combine <color=#FFD54A>LINE and RAINBOW</color> for a <b>powerful</b> explosion, "
            + "or <size=60>buy</size> one for <sprite=0>1200. 1 < 2, and <this> isn't a tag.";
        foreach (var (align, y) in new[] { (Align.Left, 380f), (Align.Center, 0f), (Align.Right, -380f) })
        {
            canvas.Add(new Thing("Box", new Box(560, 320, y: y), new Image("panel_inner") { Tint = Color.Parse("#8FB8C8") })
            {
                new Thing("Text", Box.Fill(20), new Label(text, 40, Outlined) { Align = align, Pictures = pictures }),
            });
        }
    }

    private static void ShowAlphabets(Thing canvas)
    {
        string[] lines =
        [
            "Žluťoučký kůň, où ça?", "Счастливые фрукты", "Χαρούμενα φρούτα", "행복한 과일", "快乐的水果", "楽しいフルーツ", "★ ♥ ✓ → ∞",
        ];
        var column = new Thing("Lines", Box.Fill(), new Column(gap: 40));
        foreach (var line in lines) column.Add(new Thing(line, new Box(680, 70), new Label(line, 56, Outlined)));
        canvas.Add(column);
    }

    private static void ShowSizes(Thing canvas)
    {
        var y = 560f;
        foreach (var size in new[] { 22, 26, 32, 40, 52, 68, 90, 120 })
        {
            y -= size * 0.75f;
            canvas.Add(new Thing("Plain", new Box(340, size, -180, y), new Label($"Level {size}", size)));
            canvas.Add(new Thing("Outlined", new Box(340, size, 180, y), new Label($"Level {size}", size, Outlined)));
            y -= size * 0.75f;
        }
    }
}
