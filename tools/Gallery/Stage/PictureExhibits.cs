using Coppermere.Stage;

namespace Coppermere.Gallery.Stage;

/// <summary>Each picture alone, and sheets with many of them.</summary>
internal static class PictureExhibits
{
    private const int Columns = 8;
    private const int Rows = 11;

    public static IEnumerable<Exhibit> All(Pictures pictures)
    {
        foreach (var (start, names) in Sheets(pictures))
            yield return Exhibit.OnCanvas($"sheet/{start}", $"{names[0]} to {names[^1]}", canvas => ShowSheet(canvas, names));
        foreach (var name in pictures.Names)
            yield return Exhibit.OnCanvas($"picture/{name}", Describe(pictures[name]), canvas => canvas.Add(new Thing(name, new Image(pictures[name]))));
    }

    private static IEnumerable<(int Number, string[] Names)> Sheets(Pictures pictures) =>
        pictures.Names.Where(name => pictures[name].Size.Y < Canvas.Height / 2).Chunk(Columns * Rows).Select((names, index) => (index + 1, names));

    private static void ShowSheet(Thing canvas, string[] names)
    {
        for (var i = 0; i < names.Length; i++)
        {
            var box = new Box(80, 84, (i % Columns - (Columns - 1) / 2f) * 88, ((Rows - 1) / 2f - i / Columns) * 114 + 12);
            canvas.Add(new Thing(names[i], box, new Image(canvas.World.Pictures[names[i]]) { Shape = ImageShape.Fitted })
            {
                new Thing("Name", new Box(86, 24, 0, -54), new Label(names[i].Replace('_', ' '), 11)),
            });
        }
    }

    private static string Describe(Picture picture) =>
        $"{picture.Size.X} x {picture.Size.Y}{(picture.Border.IsEmpty ? "" : ", stretchable")}";
}
