using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

internal static class TextExhibits
{
    private static readonly TextStyle Outlined = new("title", Color.White, Color.Parse("#1F5F9C"));

    public static readonly Exhibit[] All =
    [
        Exhibit.OnWall("text/sizes", "crisp from 22 to 120 units, with and without an outline", ShowSizes),
    ];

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
