namespace Custom;

/// <summary>Vertical list with a scroll bar. It scrolls if there is no room for all rows.</summary>
public sealed class RowList : Part
{
    private const float BarGap = 6;

    private readonly Thing _rows;
    private readonly Scroll _scroll = new(Vector2.UnitY);

    public RowList(Box place, float gap = 0, WidgetStyle? style = null) : base("List", place)
    {
        style ??= WidgetStyle.Game;
        _rows = new("Rows", Box.Fill(0, 0, style.ScrollWidth + BarGap, 0), _scroll, new Column(gap) { Align = Align.Top });
        Add(_rows, new ScrollBar(_scroll, Box.Right(style.ScrollWidth, place.Size.Y), style).Thing);
    }

    public IReadOnlyList<Thing> Rows => _rows.Children;

    /// <summary>Replaces all rows. The scroll position stays, if possible.</summary>
    /// <param name="rows">Each row needs a <see cref="Box"/>.</param>
    public void Fill(params IEnumerable<Thing> rows)
    {
        _rows.Clear();
        foreach (var row in rows) _rows.Add(row);
        _rows.ClipAtEdges();
    }

    /// <summary>Scrolls until the row is visible.</summary>
    public void Show(Thing row)
    {
        _rows.Find<Column>()!.UpdateLayout(); // rows that were added in this frame have no positions yet
        _scroll.Show(row);
    }
}
