namespace Coppermere.Stage;

/// <summary>Collects arrangements that need a new layout, and updates them once per frame.</summary>
internal sealed class Layout
{
    private readonly List<Arrangement> _waiting = [];

    public void Add(Arrangement arrangement) => _waiting.Add(arrangement);

    public void UpdateAll()
    {
        for (var i = 0; i < _waiting.Count; i++) _waiting[i].UpdateScheduledLayout();
        _waiting.Clear();
    }
}
