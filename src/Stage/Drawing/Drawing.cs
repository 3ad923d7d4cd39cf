using System.Runtime.InteropServices;

namespace Coppermere.Stage;

/// <summary>Keeps all drawables sorted back to front. Sorts again only after a change that affects the order.</summary>
public sealed class Drawing(World world)
{
    private const int RootGroup = 0; // group number of all drawables that aren't in a SortGroup

    private readonly List<Entry> _entries = [];
    private readonly List<int> _groupStarts = []; // index of each group's first entry in the sorted list
    private readonly List<Drawable> _ordered = [];
    private bool _isOrdered;
    private int _groupCount;

    /// <summary>All live drawables, back to front.</summary>
    internal IReadOnlyList<Drawable> Ordered
    {
        get
        {
            if (!_isOrdered) Sort();
            return _ordered;
        }
    }

    /// <summary>Increases whenever the order changes or a drawable appears or disappears.</summary>
    internal int Version { get; private set; }

    public void Paint(Painter painter)
    {
        if (!_isOrdered) Sort();
        painter.Begin();
        painter.View = Rect.Around(default, world.Screen);
        foreach (var drawable in _ordered)
        {
            var opacity = drawable.FadedBy?.Total ?? 1;
            if (opacity <= 0) continue;
            painter.Opacity = opacity;
            painter.Clipping = drawable.Clipping.Mask.Exists() ? drawable.Clipping : default;
            drawable.Paint(painter);
        }
        painter.End();
    }

    internal void OrderChanged()
    {
        _isOrdered = false;
        Version++;
    }

    private void Sort()
    {
        _entries.Clear();
        _ordered.Clear();
        _groupCount = 1;
        Collect(world.Scenes.Persistent.Root, RootGroup, 0, null);
        foreach (var scene in world.Scenes.Open) Collect(scene.Root, RootGroup, 0, null);

        CollectionsMarshal.AsSpan(_entries).Sort();
        CollectionsMarshal.SetCount(_groupStarts, _groupCount);
        for (var i = _entries.Count - 1; i >= 0; i--) _groupStarts[_entries[i].Group] = i;
        Flatten(RootGroup);
        _isOrdered = true;
    }

    private void Collect(Thing thing, int group, float depth, Opacity? fadedBy)
    {
        if (!thing.IsLive || thing.Find<Canvas>() is { Enabled: false }) return;
        depth += thing.Depth;
        for (var i = 0; i < thing.Traits.Count; i++) // opacity and sort groups first: they affect all drawables of the thing
        {
            if (!thing.Traits[i].IsLive) continue;
            if (thing.Traits[i] is Opacity opacity)
            {
                opacity.ParentOpacity = fadedBy;
                fadedBy = opacity;
            }
            if (thing.Traits[i] is SortGroup sortGroup)
            {
                var innerGroup = _groupCount++;
                var outerGroup = sortGroup.IgnoresParentGroup ? RootGroup : group;
                _entries.Add(new(outerGroup, sortGroup.LayerIndex, sortGroup.Order, depth, _entries.Count, null, innerGroup));
                (group, depth) = (innerGroup, 0);
            }
        }
        for (var i = 0; i < thing.Traits.Count; i++)
        {
            if (thing.Traits[i] is not Drawable { IsLive: true } drawable) continue;
            drawable.FadedBy = fadedBy;
            _entries.Add(new(group, drawable.LayerIndex, drawable.Order, depth, _entries.Count, drawable, 0));
        }
        for (var i = 0; i < thing.Children.Count; i++) Collect(thing.Children[i], group, depth, fadedBy);
    }

    private void Flatten(int group)
    {
        for (var i = _groupStarts[group]; i < _entries.Count && _entries[i].Group == group; i++)
        {
            if (_entries[i].Drawable is { } drawable) _ordered.Add(drawable);
            else Flatten(_entries[i].InnerGroup);
        }
    }

    private readonly record struct Entry(
        int Group, int Layer, int Order, float Depth, int Sequence, Drawable? Drawable, int InnerGroup) : IComparable<Entry>
    {
        public int CompareTo(Entry other)
        {
            if (Group != other.Group) return Group.CompareTo(other.Group);
            if (Layer != other.Layer) return Layer.CompareTo(other.Layer);
            if (Order != other.Order) return Order.CompareTo(other.Order);
            if (Depth != other.Depth) return other.Depth.CompareTo(Depth); // drawables farther away are drawn first
            return Sequence.CompareTo(other.Sequence);
        }
    }
}
