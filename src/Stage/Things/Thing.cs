using System.Collections;

namespace Coppermere.Stage;

/// <summary>
/// Something that stands on the stage: a name, a place, children and the traits that make it do or show something.
/// A thing is built in peace, traits and children included, and comes to life when it is put under something that lives.
/// </summary>
public sealed partial class Thing : IEnumerable<Thing>
{
    private readonly List<Thing> _children = [];
    private readonly List<Trait> _traits = [];
    private Scene? _scene; // only a scene's root knows it
    private bool _active = true;

    public Thing(string name, params ReadOnlySpan<Trait> traits)
    {
        Name = name;
        foreach (var trait in traits) Add(trait);
    }

    /// <summary>Names are data: registries and look-ups use them.</summary>
    public string Name { get; set; }

    /// <summary>The named group that point queries and touch filters ask for; none unless set.</summary>
    public string Layer { get; set; } = "";

    public Thing? Parent { get; private set; }

    /// <summary>The rectangle that things of the interface have.</summary>
    public Box? Box { get; internal set; }

    public IReadOnlyList<Thing> Children => _children;

    public IReadOnlyList<Trait> Traits => _traits;

    /// <summary>The thing's own switch. Whether it lives also depends on those above it: see <see cref="IsLive"/>.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            FollowParent();
            Parent?.ArrangeChildren();
        }
    }

    /// <summary>It is on the stage, and switched on like all above it.</summary>
    public bool IsLive { get; private set; }

    /// <summary>Destroyed: whoever still holds it should treat it as nothing.</summary>
    public bool IsGone { get; private set; }

    public Scene? Scene => Parent is null ? _scene : Parent.Scene;

    public World World => Scene?.World ?? throw new InvalidOperationException($"{this} is not on the stage.");

    /// <summary>The place among its brothers; later ones are drawn above earlier ones.</summary>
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
        if (IsGone) throw new InvalidOperationException($"{this} is destroyed and takes no {trait.GetType().Name}.");
        trait.JoinThing(this);
        _traits.Add(trait);
        if (!IsLive) return;
        trait.Create();
        trait.Refresh();
    }

    /// <summary>Adds a trait and hands it back.</summary>
    public T Add<T>() where T : Trait, new()
    {
        var trait = new T();
        Add(trait);
        return trait;
    }

    /// <param name="parent">The new parent; null takes the thing off the stage.</param>
    /// <param name="keepPlace">Whether it stays where it is in the world, or keeps its place relative to the parent.</param>
    public void MoveTo(Thing? parent, bool keepPlace = false)
    {
        if (IsGone) throw new InvalidOperationException($"{this} is destroyed and can't move.");
        if (parent is { IsGone: true }) throw new InvalidOperationException($"{parent} is destroyed and takes no {this}.");
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{this} can't move into itself.");

        if (keepPlace) KeepPlaceUnder(parent);
        Parent?._children.Remove(this);
        Parent?.ArrangeChildren();
        Parent = parent;
        parent?._children.Add(this);
        parent?.ArrangeChildren();
        PlaceChanged();
        Box?.Fit(keepPlace);
        FollowParent();
        OrderChanged();
    }

    /// <summary>Takes the thing away at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsGone) return;
        if (Scene is { } scene) scene.World.DestroyLater(this);
        else DestroyNow();
    }

    public void DestroyNow()
    {
        if (IsGone) return;
        Sleep();
        MarkGone();
        Parent?._children.Remove(this);
        Parent?.ArrangeChildren();
        Parent = null;
    }

    /// <summary>Destroys all that stands on it, at once.</summary>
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
        FollowParent();
    }

    internal void Remove(Trait trait) => _traits.Remove(trait);

    private void ArrangeChildren() => Box?.Arrangement?.Unsettle();

    private void OrderChanged()
    {
        if (IsLive) World.Drawing.OrderChanged();
    }

    private void FollowParent()
    {
        var lives = _active && (Parent is null ? _scene is { IsOpen: true } : Parent.IsLive);
        if (lives == IsLive) return;
        if (lives) Wake();
        else Sleep();
    }

    // Everybody below is created before anybody is enabled.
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

    // Hooks may add, move and destroy meanwhile. Where one has left, the next has moved up; a step taken twice does nothing.
    private void Each<T>(List<T> items, bool whileLive, Action<T> step) where T : class
    {
        for (var i = 0; IsLive == whileLive && i < items.Count;)
        {
            var item = items[i];
            step(item);
            if (i < items.Count && items[i] == item) i++;
        }
    }

    private void MarkGone()
    {
        IsGone = true;
        Each(_traits, whileLive: false, static trait => trait.MarkGone());
        Each(_children, whileLive: false, static child => child.MarkGone());
    }
}
