namespace VelModule.SpriteRoot;

/// <summary>What shows the pages of a list: a thing for each, or three that take turns as the previous, the current and the next.</summary>
internal sealed class PageThings(IEnumerable<Thing> things, bool takesTurns)
{
    private readonly List<Thing> _things = [.. things];
    private int _first; // the page that the first thing shows

    public int Count => _things.Count;

    public void Add(Thing page) => _things.Add(page);

    /// <summary>The one that shows a page now; null if none does.</summary>
    public Thing? Of(int index) => _things.ElementAtOrDefault(index - _first);

    /// <param name="current">The page in the middle.</param>
    /// <param name="count">Of pages.</param>
    /// <param name="spacing">From page to page.</param>
    public void Lay(int current, int count, float spacing)
    {
        _first = takesTurns ? current - 1 : 0;
        foreach (var (i, thing) in _things.Index())
        {
            var index = _first + i;
            thing.Name = $"Page{index}";
            thing.Position = new(index * spacing, 0);
            thing.Active = index >= 0 && index < count;
        }
    }

    public void HideAll()
    {
        foreach (var thing in _things) thing.Active = false;
    }
}
