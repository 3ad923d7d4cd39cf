namespace Custom;

/// <summary>Rows below each other, which can be pushed along where there is no room for all. A bar beside them tells where one is.</summary>
public sealed class RowList : Part
{
    private const float BarGap = 6;

    private readonly Thing _rows;
    private readonly Scroll _scroll = new(Vector2.UnitY);

    /// <param name="place">The place of all that is seen.</param>
    /// <param name="gap">Between two rows.</param>
    /// <param name="style">Null for what players see.</param>
    public RowList(Box place, float gap = 0, WidgetStyle? style = null) : base("List", place)
    {
        style ??= WidgetStyle.Game;
        _rows = new("Rows", Box.Fill(0, 0, style.ScrollWidth + BarGap, 0), _scroll, new Column(gap) { Align = Align.Top });
        Add(_rows, new ScrollBar(_scroll, Box.Right(style.ScrollWidth, place.Size.Y), style).Thing);
    }

    public IReadOnlyList<Thing> Rows => _rows.Children;

    /// <summary>In place of those that are there. They keep their place as far as they can.</summary>
    /// <param name="rows">They need boxes.</param>
    public void Fill(params IEnumerable<Thing> rows)
    {
        _rows.Clear();
        foreach (var row in rows) _rows.Add(row);
        _rows.CutAtEdges();
    }

    /// <summary>Goes on until that row can be seen.</summary>
    public void Show(Thing row)
    {
        _rows.Find<Column>()!.Settle(); // new rows have no places yet
        _scroll.Show(row);
    }
}
