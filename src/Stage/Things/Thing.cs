using System.Collections;

namespace Coppermere.Stage;

/// <summary>
/// An object in the game: a name, a place, children, and traits that define what it does and shows. Build it completely, with
/// its traits and children. It becomes live when it is added to a live parent.
/// </summary>
public sealed partial class Thing : IEnumerable<Thing>
{
    private readonly List<Thing> _children = [];
    private readonly List<Trait> _traits = [];
    private Scene? _scene; // only set on the root of a scene
    private bool _active = true;

    public Thing(string name, params ReadOnlySpan<Trait> traits)
    {
        Name = name;
        foreach (var trait in traits) Add(trait);
    }

    /// <summary>Name by which the thing can be found, for example in a pool or among its siblings.</summary>
    public string Name { get; set; }

    /// <summary>Group name for <see cref="Touch.Find(string, System.Numerics.Vector2)"/>; empty for none.</summary>
    public string Layer { get; set; } = "";

    public Thing? Parent { get; private set; }

    /// <summary>Rectangle of an interface element; null for other things.</summary>
    public Box? Box { get; internal set; }

    public IReadOnlyList<Thing> Children => _children;

    public IReadOnlyList<Trait> Traits => _traits;

    /// <summary>The thing's own switch. Whether it is live also depends on its parents, see <see cref="IsLive"/>.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            UpdateIsLive();
            Parent?.ArrangeChildren();
        }
    }

    /// <summary>The thing is in an open scene, and it and all its parents are active.</summary>
    public bool IsLive { get; private set; }

    /// <summary>Treat references to a destroyed thing as null, see <see cref="Presence.Exists(Thing)"/>.</summary>
    public bool IsDestroyed { get; private set; }

    public Scene? Scene => Parent is null ? _scene : Parent.Scene;

    public World World => Scene?.World ?? throw new InvalidOperationException($"{this} is not in an open scene.");

    /// <summary>Position among its siblings; later ones are drawn on top.</summary>
    public int Index
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent) return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
            OrderChanged();
            parent.ArrangeChildren();
        }
    }

    public void Add(Thing child) => child.MoveTo(this);

    public void Add(Part part) => part.Thing.MoveTo(this);

    public void Add(Trait trait)
    {
        if (IsDestroyed) throw new InvalidOperationException($"Cannot add {trait.GetType().Name} to {this}, which is destroyed.");
        trait.JoinThing(this);
        _traits.Add(trait);
        if (!IsLive) return;
        trait.Create();
        trait.Refresh();
    }

    public T Add<T>() where T : Trait, new()
    {
        var trait = new T();
        Add(trait);
        return trait;
    }

    /// <param name="parent">New parent; null removes the thing from its scene.</param>
    /// <param name="keepPlace">Whether to keep the position in the world instead of the one relative to the parent.</param>
    public void MoveTo(Thing? parent, bool keepPlace = false)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{this} is destroyed and can't move.");
        if (parent is { IsDestroyed: true }) throw new InvalidOperationException($"Cannot move {this} to {parent}, which is destroyed.");
        for (var ancestor = parent; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor == this) throw new InvalidOperationException($"{this} can't move into itself.");

        if (keepPlace) KeepPlaceUnder(parent);
        Parent?._children.Remove(this);
        Parent?.ArrangeChildren();
        Parent = parent;
        parent?._children.Add(this);
        parent?.ArrangeChildren();
        PlaceChanged();
        Box?.Fit(keepPlace);
        UpdateIsLive();
        OrderChanged();
    }

    /// <summary>Destroys the thing at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        if (Scene is { } scene) scene.World.DestroyLater(this);
        else DestroyNow();
    }

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        Sleep();
        MarkDestroyed();
        Parent?._children.Remove(this);
        Parent?.ArrangeChildren();
        Parent = null;
    }

    /// <summary>Destroys all children immediately, not at the end of the frame.</summary>
    public void Clear()
    {
        foreach (var child in Enumerable.Reverse(_children)) child.DestroyNow();
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    public IEnumerator<Thing> GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal void BecomeRootOf(Scene scene)
    {
        _scene = scene;
        UpdateIsLive();
    }

    internal void Remove(Trait trait) => _traits.Remove(trait);

    private void ArrangeChildren() => Box?.Arrangement?.ScheduleLayout();

    private void OrderChanged()
    {
        if (IsLive) World.Drawing.OrderChanged();
    }

    private void UpdateIsLive()
    {
        var shouldBeLive = _active && (Parent is null ? _scene is { IsOpen: true } : Parent.IsLive);
        if (shouldBeLive == IsLive) return;
        if (shouldBeLive) Wake();
        else Sleep();
    }

    // Creates all traits of this thing and its children before it enables any of them.
    private void Wake()
    {
        MarkLive();
        CreateTraits();
        RefreshTraits();
    }

    private void MarkLive()
    {
        IsLive = true;
        foreach (var child in _children)
            if (child._active) child.MarkLive();
    }

    private void CreateTraits()
    {
        Each(_traits, whileLive: true, static trait => trait.Create());
        Each(_children, whileLive: true, static child => child.CreateTraits());
    }

    private void RefreshTraits()
    {
        Each(_traits, whileLive: true, static trait => trait.Refresh());
        Each(_children, whileLive: true, static child => child.RefreshTraits());
    }

    private void Sleep()
    {
        if (!IsLive) return;
        MarkAsleep();
        DisableTraits();
    }

    private void MarkAsleep()
    {
        IsLive = false;
        foreach (var child in _children)
            if (child.IsLive) child.MarkAsleep();
    }

    private void DisableTraits()
    {
        Each(_traits, whileLive: false, static trait => trait.Refresh());
        Each(_children, whileLive: false, static child => child.DisableTraits());
    }

    // Calls "step" for each item, even if a step adds, moves or removes items. An item may get two calls; the second must do nothing.
    private void Each<T>(List<T> items, bool whileLive, Action<T> step) where T : class
    {
        for (var i = 0; IsLive == whileLive && i < items.Count;)
        {
            var item = items[i];
            step(item);
            if (i < items.Count && items[i] == item) i++;
        }
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        Each(_traits, whileLive: false, static trait => trait.MarkDestroyed());
        Each(_children, whileLive: false, static child => child.MarkDestroyed());
    }
}
