namespace Coppermere.OldToolkit;

/// <summary>Pool of copies of one template. A copy is free while it is hidden.</summary>
public sealed class ObjectRecycler
{
    private readonly List<Thing> _objectList = [];

    /// <summary>Creates an empty pool. Call <see cref="Init(Template, int, Thing?)"/> before taking copies.</summary>
    public ObjectRecycler() { }

    public ObjectRecycler(Template go, int totalObjectsAtStart) => Init(go, totalObjectsAtStart, null);

    /// <summary>Raised when a single copy is taken or returned, with the number of free copies and the total.</summary>
    public event Action<int, int>? onObjectRecyclerChanged;

    public Template? ObjectToRecycle { get; private set; }

    /// <summary>Parent of the copies. Null means the active scene.</summary>
    public Thing? Parent { get; private set; }

    /// <summary>Shows and returns a free copy. Creates one if none is free.</summary>
    public Thing nextFree
    {
        get
        {
            _objectList.RemoveAll(copy => copy.IsDestroyed); // copies are destroyed with their scene
            var free = _objectList.Find(copy => !copy.Active) ?? Make();
            free.Active = true;
            RaiseChanged();
            return free;
        }
    }

    /// <summary>Sets the template and fills the pool. Earlier copies stay in the scene, but no longer belong to the pool.</summary>
    public void Init(Template go, int totalObjectsAtStart, Thing? parent)
    {
        _objectList.Clear();
        (ObjectToRecycle, Parent) = (go, parent);
        for (var i = 0; i < totalObjectsAtStart; i++) Make().Active = false;
    }

    public void freeObject(Thing? objectToFree)
    {
        Debugger.Assert(objectToFree is not null, "ObjectRecycler.freeObject objectToFree instance is null");
        if (objectToFree is null) return;
        objectToFree.Active = false;
        RaiseChanged();
    }

    public void freeAll()
    {
        foreach (var copy in _objectList) copy.Active = false;
    }

    private Thing Make()
    {
        var template = ObjectToRecycle ?? throw new InvalidOperationException("The recycler has no template yet.");
        var copy = template.Make(Parent);
        _objectList.Add(copy);
        return copy;
    }

    private void RaiseChanged() => onObjectRecyclerChanged?.Invoke(_objectList.Count(copy => !copy.Active), _objectList.Count);
}
