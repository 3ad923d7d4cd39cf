/*
 * Reads the names of the effects from the "effects" resource and makes sheets of up to 35 effects,
 * followed by one exhibit per effect. Both end in Play, which starts the effect under a given
 * parent again and again; a sheet calls it once per labeled cell.
 */
using Coppermere.Content;
using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery.Board;

/// <summary>Each visual effect alone, and sheets with all effects side by side. The effects are repeated.</summary>
internal static class EffectExhibits
{
    private const int Columns = 5;
    private const int Rows = 7;
    private const float Pause = 1.5f; // seconds from one start of an effect to the next

    public static IEnumerable<Exhibit> All
    {
        get
        {
            var names = EffectLibrary.NamesIn(Resources.Current.Text("effects") ?? "").ToArray();
            var sheets = names.Chunk(Columns * Rows).Select((sheet, number) =>
                Exhibit.OnCanvas($"effects/{number + 1}", $"{sheet[0]} to {sheet[^1]}", canvas => ShowAll(canvas, sheet), 0.12f));
            return [.. sheets, .. names.Select(name => Exhibit.OnCanvas($"effect/{name}", "the effect, repeated", canvas => Play(canvas, name), 0.12f))];
        }
    }

    private static void ShowAll(Thing canvas, string[] names)
    {
        for (var i = 0; i < names.Length; i++)
        {
            // The integer halves 2 and 3 put the middle cell at the origin, which needs odd
            // numbers of columns and rows. Effect 7 is in column 2 of row 1, at x = 0 and y = 360.
            var cell = new Thing(names[i], new Box(140, 180, (i % Columns - Columns / 2) * 144, (Rows / 2 - i / Columns) * 180))
            {
                new Thing("Name", Box.Bottom(140, 30), new Label(names[i], 14)),
            };
            canvas.Add(cell);
            Play(cell, names[i]);
        }
    }

    private static void Play(Thing parent, string name)
    {
        EffectLibrary.Register(parent.World);
        new Sequence().Call(() => EffectHandler.CreateEffect(name, parent)).Pause(Pause).Repeat(-1);
    }
}
