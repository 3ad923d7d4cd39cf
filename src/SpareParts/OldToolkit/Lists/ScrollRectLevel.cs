namespace VelModule;

/// <summary>Fills the pages and level buttons of a <see cref="ScrollRectLevel"/>.</summary>
public interface IScrollRectLevel
{
    void OnUpdatePage(int pageIndex, Thing page);

    /// <param name="pageIndex">Starts at 0.</param>
    /// <param name="levelIndex">Index on this page, row by row. Starts at 0.</param>
    /// <param name="level">The button. It may be hidden.</param>
    void OnUpdateLevel(int pageIndex, int levelIndex, Thing level);
}

/// <summary>Fills the <see cref="HorizontalScrollRectSnap"/> on the same thing with pages of level buttons.</summary>
/// <param name="content">Thing whose children are the pages.</param>
public sealed class ScrollRectLevel(Thing content, Template levelTemplate) : Trait
{
    private readonly List<Thing> _pages = []; // all pages created so far; unused pages are hidden

    public IScrollRectLevel? EventListener { get; init; }

    /// <summary>Null makes empty pages with the size of the pager.</summary>
    public Template? PageTemplate { get; init; }

    public int PageCount { get; private set; }

    /// <summary>Number of buttons in a row.</summary>
    public int Width { get; private set; }

    /// <summary>Number of rows on a page.</summary>
    public int Height { get; private set; }

    public void Rebuild(int pageCount, int colCount, int rowCount)
    {
        (PageCount, Width, Height) = (Math.Max(0, pageCount), Math.Max(0, colCount), Math.Max(0, rowCount));
        Rebuild();
    }

    public void Rebuild()
    {
        var count = Width * Height > 0 ? PageCount : 0;
        while (_pages.Count < count) _pages.Add(MakePage());
        for (var i = 0; i < _pages.Count; i++)
        {
            _pages[i].Active = i < count;
            if (i >= count) continue;
            Fill(_pages[i], "Row", Height, new(1, 1f / Height), size => new Thing("Row", new Box(size.X, size.Y), new Row()));
            foreach (var row in _pages[i].Children) Fill(row, "Col", Width, new(1f / Width, 1), MakeCell);
            NotifyListener(i);
        }
        Thing.Find<HorizontalScrollRectSnap>()?.Refresh();
    }

    private Thing MakePage()
    {
        var page = PageTemplate?.Make(content) ?? new Thing("Page", new Box(Thing.Box!.Size.X, Thing.Box.Size.Y));
        if (page.Find<Column>() is null) page.Add(new Column());
        page.Name = $"Page {_pages.Count}";
        page.MoveTo(content);
        return page;
    }

    private Thing MakeCell(Vector2 size)
    {
        var cell = new Thing("Col", new Box(size.X, size.Y));
        levelTemplate.Make(cell).Name = "Level";
        return cell;
    }

    // Creates missing rows or buttons. Surplus ones are hidden, not removed, because the next rebuild may need them.
    private static void Fill(Thing parent, string name, int count, Vector2 share, Func<Vector2, Thing> make)
    {
        var size = parent.Box!.Size * share;
        while (parent.Children.Count < count) parent.Add(make(size));
        for (var i = 0; i < parent.Children.Count; i++)
        {
            var part = parent.Children[i];
            (part.Name, part.Active, part.Box!.Size) = ($"{name} {i}", i < count, size);
        }
    }

    private void NotifyListener(int page)
    {
        if (EventListener is null) return;
        EventListener.OnUpdatePage(page, _pages[page]);
        for (var row = 0; row < _pages[page].Children.Count; row++)
        {
            var cells = _pages[page].Children[row].Children;
            for (var i = 0; i < cells.Count; i++) EventListener.OnUpdateLevel(page, i + row * Width, cells[i].Children[0]);
        }
    }
}
