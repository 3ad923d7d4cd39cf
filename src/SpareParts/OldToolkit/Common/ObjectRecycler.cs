namespace Coppermere.OldToolkit;

/// <summary>Lends copies of one template. A copy is free while it is hidden.</summary>
public sealed class ObjectRecycler
{
    private readonly List<Thing> _objectList = [];

    /// <summary>Makes what is needed later on. <see cref="Init(Template, int, Thing?)"/> comes first.</summary>
    public ObjectRecycler() { }

    public ObjectRecycler(Template go, int totalObjectsAtStart) => Init(go, totalObjectsAtStart, null);

    /// <summary>After a copy was lent or came back: how many are free, and how many there are.</summary>
    public event Action<int, int>? onObjectRecyclerChanged;

    public Template? ObjectToRecycle { get; private set; }

    /// <summary>Under which the copies stand; the active scene if null.</summary>
    public Thing? Parent { get; private set; }

    /// <summary>A free copy, switched on. Where there is none, one is made.</summary>
    public Thing nextFree
    {
        get
        {
            var free = _objectList.Find(copy => !copy.Active) ?? Make();
            free.Active = true;
            Tell();
            return free;
        }
    }

    /// <summary>Earlier copies stay where they are, and belong to nobody.</summary>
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
        Tell();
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

    private void Tell() => onObjectRecyclerChanged?.Invoke(_objectList.Count(copy => !copy.Active), _objectList.Count);
}
