using Dovudaz.View;
using VelModule.HotKeyView;

namespace Custom;

/// <summary>List of all keys that have a function now. A click anywhere closes it.</summary>
internal sealed class HotKeyList : EditPopup
{
    private const float BoxWidth = 1104;
    private const float RowStep = 46;
    private const float Top = HeadHeight + 56; // distance of the first row from the top of the popup
    private const float KeyHeight = 42;
    private const float Gap = 8; // distance between two keys of a combination

    // two columns, each with the left edge of its keys, and the distance from there to their descriptions
    private static readonly (float X, float TextOffset)[] Columns = [(28, 220), (570, 130)];

    /// <param name="keys">In display order.</param>
    public HotKeyList(IReadOnlyList<HotKeyBinding> keys)
        : base("Hot keys", BoxWidth, Top + RowStep * Math.Max(keys.Count(key => key.IsCommon), keys.Count(key => !key.IsCommon)) + 20, "sign_keyboard")
    {
        AddColumn(0, "Everywhere", keys.Where(key => key.IsCommon));
        AddColumn(1, "In the editor", keys.Where(key => !key.IsCommon));
        Content.Add(new Thing("Line", Box.TopLeft(2, Content.Box!.Size.Y - HeadHeight - 50, Columns[1].X - 24, HeadHeight + 20),
            Image.Of(Color.Parse("#D9C7A6"))));
        Thing.Add(new Thing("Anywhere", Box.Fill(), new TouchArea(), new CustomButton(ClosePopup)));
    }

    // Makes the list smaller in a portrait window.
    protected override void OnStarted() => Content.Scale = new(Math.Min(1, (Thing.Box!.Size.X - Gap) / BoxWidth));

    private void AddColumn(int column, string title, IEnumerable<HotKeyBinding> keys)
    {
        var (x, textOffset) = Columns[column];
        Content.Add(new Thing("Title", Box.TopLeft(300, 30, x, HeadHeight + 14), new Label(title, 21, GameText.OnCream) { Align = Align.Left }));
        foreach (var (row, key) in keys.Index())
        {
            var y = Top + row * RowStep;
            var left = x;
            foreach (var name in key.KeyNames)
            {
                var text = new Label(name, 19, GameText.OnCream);
                var width = Math.Max(44, name.Length * 11 + 22);
                Content.Add(new Thing("Key", Box.TopLeft(width, KeyHeight, left, y), new Image("edit_key")) { new Thing("Name", Box.Fill(4, 6, 4, 0), text) });
                left += width + Gap;
            }

            var right = column == 0 ? Columns[1].X - 30 : BoxWidth - 20;
            Content.Add(new Thing("Description", Box.TopLeft(right - x - textOffset, KeyHeight - 6, x + textOffset, y),
                new Label(key.Comment, 19, GameText.OnCream) { Align = Align.Left, Shrinks = true }));
        }
    }
}
