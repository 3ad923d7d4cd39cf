using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Touch area of a <see cref="UIItem"/>. It can extend beyond the item while the item is held.</summary>
internal sealed class PressArea
{
    private const string Name = "collider";
    private const float InFront = 0.1f;

    private readonly Thing _item;
    private readonly Box _box;
    private Vector2 _restSize;

    private PressArea(Thing item, Rect area)
    {
        (_item, _box) = (item, new(area.Width, area.Height));
        item.Add(new Thing(Name, _box, new TouchArea { Clipping = item.Find<Drawable>()?.Clipping ?? default })); // clipped parts of the item can't be touched
        _box.Thing.Index = 0; // the touch area lies behind the item's other children
        _box.Thing.Position = area.Center;
        SaveSize();
    }

    /// <summary>Size while the item is held.</summary>
    public Vector2 DownSize { get; private set; }

    /// <summary>Creates a touch area with the size of the item's box, or of the pictures that the item shows. Null if there are none.</summary>
    public static PressArea? Of(Thing item)
    {
        if (item.Box is { Rect: var area }) return new(item, area);
        var extent = Extent.Of(item, withTouches: true);
        return extent.Size == Vector2.Zero ? null : new(item, Rect.Around(item.FromWorld(extent.Center), extent.Size / item.WorldScale));
    }

    /// <summary>Returns the thing of the item that a touched thing belongs to.</summary>
    public static Thing? OwnerOf(Thing? touched) => touched?.Name == Name ? touched.Parent : touched;

    public bool Covers(Vector2 position) => _box.Covers(position);

    public void SaveSize() => DownSize = _restSize = _box.Size;

    public void Resize(float scale) => _box.Size = DownSize * scale;

    /// <param name="margin">Added on each side, in world units.</param>
    /// <param name="comesForward">Receives touches before its neighbors do.</param>
    public void Grow(float margin, bool comesForward)
    {
        _box.Size = DownSize = _box.Size + new Vector2(2 * margin) / _item.WorldScale;
        _box.Thing.Depth = comesForward ? -InFront : 0;
    }

    public void ResetSize()
    {
        _box.Size = DownSize = _restSize;
        _box.Thing.Depth = 0;
    }
}
