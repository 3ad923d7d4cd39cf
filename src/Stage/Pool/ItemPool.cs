using System.Runtime.InteropServices;
using Coppermere.Stage;

namespace VelModule.TWPool;

/// <summary>All items created from one template, free or in use, in the order of their creation.</summary>
internal sealed class ItemPool(string name, Template template)
{
    private readonly List<Recycler> _items = [];
    private int _firstPrepared; // no item before this index is free

    public string Name => name;

    public ReadOnlySpan<Recycler> Items => CollectionsMarshal.AsSpan(_items);

    public int PreparedCount
    {
        get
        {
            var count = 0;
            foreach (var item in _items) count += item.IsPrepared ? 1 : 0;
            return count;
        }
    }

    /// <summary>Returns the oldest free item.</summary>
    public Recycler? FindPrepared()
    {
        while (_firstPrepared < _items.Count && _items[_firstPrepared].State != RECYCLE_STATE.PREPARED) _firstPrepared++;
        for (var i = _firstPrepared; i < _items.Count; i++)
            if (_items[i].IsPrepared) return _items[i];
        return null;
    }

    public Recycler Make(Thing parent)
    {
        var thing = template.Make(parent);
        var item = thing.Find<Recycler>() ?? thing.Add<Recycler>();
        (item.OwnerPool, item.Index) = (this, _items.Count);
        _items.Add(item);
        return item;
    }

    public void MarkFree(Recycler item) => _firstPrepared = Math.Min(_firstPrepared, item.Index);

    public void Forget(Recycler item)
    {
        item.OwnerPool = null;
        _items.RemoveAt(item.Index);
        for (var i = item.Index; i < _items.Count; i++) _items[i].Index = i;
        _firstPrepared = Math.Min(_firstPrepared, item.Index);
    }

    public void DestroyPrepared()
    {
        for (var i = _items.Count - 1; i >= 0; i--)
        {
            var item = _items[i];
            if (!item.IsPrepared) continue;
            Forget(item);
            item.Thing.Destroy();
        }
    }

    public void DestroyAll()
    {
        foreach (var item in _items)
        {
            item.OwnerPool = null;
            item.Thing.Destroy();
        }
        _items.Clear();
        _firstPrepared = 0;
    }
}
