using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Where a touch item feels the finger: larger than it looks while it is held.</summary>
internal sealed class PressArea
{
    private const string Name = "collider";
    private const float InFront = 0.1f;

    private readonly Thing _item;
    private readonly Box _box;
    private Vector2 _restSize;

    private PressArea(Thing item, Rect room)
    {
        (_item, _box) = (item, new(room.Width, room.Height));
        item.Add(new Thing(Name, _box, new TouchArea { Cut = item.Find<Drawable>()?.Cut ?? default })); // what can't be seen can't be touched
        _box.Thing.Index = 0; // behind what lies in the item
        _box.Thing.Position = room.Center;
        Remember();
    }

    /// <summary>While the item is held.</summary>
    public Vector2 DownSize { get; private set; }

    /// <summary>As large as the item's box, or as what it shows. Null if that is nothing.</summary>
    public static PressArea? Of(Thing item)
    {
        if (item.Box is { Rect: var room }) return new(item, room);
        var seen = Extent.Of(item, withTouches: true);
        return seen.Size == Vector2.Zero ? null : new(item, Rect.Around(item.FromWorld(seen.Center), seen.Size / item.WorldScale));
    }

    /// <summary>The thing of the item to which a touched thing belongs.</summary>
    public static Thing? OwnerOf(Thing? touched) => touched?.Name == Name ? touched.Parent : touched;

    public bool Covers(Vector2 place) => _box.Covers(place);

    public void Remember() => DownSize = _restSize = _box.Size;

    public void Resize(float scale) => _box.Size = DownSize * scale;

    /// <param name="margin">On each side, in the world.</param>
    /// <param name="comesForward">It feels the finger before its neighbours do.</param>
    public void Grow(float margin, bool comesForward)
    {
        _box.Size = DownSize = _box.Size + new Vector2(2 * margin) / _item.WorldScale;
        _box.Thing.Depth = comesForward ? -InFront : 0;
    }

    public void Rest()
    {
        _box.Size = DownSize = _restSize;
        _box.Thing.Depth = 0;
    }
}
