namespace VelModule.Network;

/// <summary>The requests under way. Whoever takes one out of here stops it.</summary>
internal sealed class RunningRequests
{
    private readonly HashSet<int> _ids = [];
    private int _last = 1;

    public int Begin()
    {
        _ids.Add(++_last);
        return _last;
    }

    public bool Has(int id) => _ids.Contains(id);

    /// <summary>False if it has been stopped before.</summary>
    public bool End(int id) => _ids.Remove(id);

    public void EndAll() => _ids.Clear();
}
