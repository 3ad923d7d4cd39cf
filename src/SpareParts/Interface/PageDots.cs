namespace Custom;

/// <summary>Row of dots, one for each page. The dot of the current page is lit.</summary>
public sealed class PageDots : Part
{
    private const float Size = 28;

    private readonly ScrollPage _pages;

    /// <param name="place">Area for the row of dots. It must be 28 canvas units high, like the dots.</param>
    public PageDots(ScrollPage pages, Box place) : base("Dots", place, new Row(gap: 4)) => _pages = pages;

    protected override void OnUpdate()
    {
        while (Thing.Children.Count < _pages.PageCount) Thing.Add(new Thing("Dot", new Box(Size, Size), new Image { TakesTouches = false }));
        while (Thing.Children.Count > _pages.PageCount) Thing.Children[^1].DestroyNow();
        for (var i = 0; i < Thing.Children.Count; i++)
            Thing.Children[i].Find<Image>()!.Picture = World.Pictures[i == _pages.CurrentIndex ? "page_dot_on" : "page_dot"];
    }
}
