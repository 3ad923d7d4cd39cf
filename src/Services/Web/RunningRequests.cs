namespace VelModule.Network;

/// <summary>IDs of the requests in progress. Removing an ID cancels its request.</summary>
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

    /// <summary>Returns false if the request has already been canceled.</summary>
    public bool End(int id) => _ids.Remove(id);

    public void EndAll() => _ids.Clear();
}
