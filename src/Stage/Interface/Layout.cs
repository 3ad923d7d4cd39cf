namespace Coppermere.Stage;

/// <summary>Settles once a frame whatever arrangement has been disturbed.</summary>
internal sealed class Layout
{
    private readonly List<Arrangement> _waiting = [];

    public void Add(Arrangement arrangement) => _waiting.Add(arrangement);

    public void Settle()
    {
        for (var i = 0; i < _waiting.Count; i++) _waiting[i].SettleWaiting();
        _waiting.Clear();
    }
}
