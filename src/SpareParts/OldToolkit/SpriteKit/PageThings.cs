namespace VelModule.SpriteRoot;

/// <summary>The things that show a list's pages: one for each page, or three that are reused for the previous, current and next page.</summary>
internal sealed class PageThings(IEnumerable<Thing> things, bool reusesThings)
{
    private readonly List<Thing> _things = [.. things];
    private int _first; // index of the page that the first thing shows

    public int Count => _things.Count;

    public void Add(Thing page) => _things.Add(page);

    /// <summary>Returns the thing that shows a page; null if the page isn't shown.</summary>
    public Thing? Find(int index) => _things.ElementAtOrDefault(index - _first);

    public void Arrange(int current, int count, float spacing)
    {
        _first = reusesThings ? current - 1 : 0;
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
