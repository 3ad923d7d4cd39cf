using Custom;

namespace Dovudaz.View;

/// <summary>Popup for the colors that a stump needs, with a row for each.</summary>
internal sealed class CollectColorPopup : EditPopup
{
    private const float BoxWidth = 340;
    private const float Margin = 24;
    private const float RowHeight = 42;
    private const float PictureSize = 34;
    private const float FootHeight = 160;

    private readonly CollectColorPiece _piece;
    private readonly Action _changed;
    private readonly string[] _names;
    private readonly Thing _rows = new("Rows", Box.Fill());

    /// <param name="piece">The stump. Each selection changes it immediately.</param>
    public CollectColorPopup(CollectColorPiece piece, Action changed) : base("This stump needs", BoxWidth, HeadHeight, "collect_color_mission", 0.16f)
    {
        (_piece, _changed) = (piece, changed);
        _names = [.. Enumerable.Range(0, piece.ColorNames.Count).Select(EntityNames.OfFruit)];
        Content.Add(_rows);
        Content.Add(CompactButton.Make("Done", Box.BottomRight(100, 42, Margin, 18), ClosePopup, "edit_button_green"));
        Fill();
    }

    private List<int> Colors => _piece.Parameter.ColorIndices ??= [];

    private void Fill()
    {
        _rows.Clear();
        Resize(HeadHeight + 16 + Colors.Count * RowHeight + FootHeight);
        // creates the lowest row first, because an open drop-down list must cover the rows below it
        for (var i = Colors.Count - 1; i >= 0; i--) _rows.Add(Row(i));

        var hasRoom = Colors.Count < Placements.MaxMushrooms;
        _rows.Add(new Thing("More", Box.BottomLeft(BoxWidth - 2 * Margin, 24, Margin, 126),
            new Label(hasRoom ? "Add a color:" : "There is no room for more.", 18, Note) { Align = Align.Left }));
        for (var color = 0; hasRoom && color < _names.Length; color++)
        {
            var added = color;
            var button = CompactButton.Make("", Box.BottomLeft(44, 46, Margin + color * 49, 74), () => Change(colors => colors.Add(added)));
            button.Add(Fruit(color, new Box(PictureSize, PictureSize, 0, 2)));
            _rows.Add(button);
        }
    }

    private Thing Row(int index)
    {
        var row = new Thing("Color", Box.Top(BoxWidth - 2 * Margin, RowHeight, y: HeadHeight + 12 + index * RowHeight));
        row.Add(new DropDown(
            Box.Left(BoxWidth - 2 * Margin - 48, 32), _names, Colors[index], color => Change(colors => colors[index] = color), WidgetStyle.Compact, Fruit));
        if (Colors.Count > 1) // the last color can't be removed, because a stump without colors would stay on the board forever
        {
            var remove = CompactButton.Make("", Box.Right(38, 36), () => Change(colors => colors.RemoveAt(index)));
            remove.Add(new Thing("Icon", new Box(24, 24, 0, 2), new Image("sign_remove_row") { TakesTouches = false }));
            row.Add(remove);
        }

        return row;
    }

    private void Change(Action<List<int>> change)
    {
        change(Colors);
        _changed();
        Fill();
    }

    private static Thing Fruit(int color, Box place) =>
        new("Fruit", place, new Image(LookPlaceholders.Fill("block_{c}", new NormalPiece(new(color)))) { Shape = ImageShape.Fitted, TakesTouches = false });
}
